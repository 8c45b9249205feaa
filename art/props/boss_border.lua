-- One post of the ring around a boss. Nobody leaves before the end.
thing { cell = .07, dents = 3, triangles = { 1200, 420, 140 } }
clay("#3b3450", { gloss = .3 })
    tube { 0, -.4, .5, .75,  0, 1.4, .35, .5,  .1, 2.8, -.1, .28,  .15, 3.9, -.7, .05 }
    tube { 1.3, -.4, .6, .5,  1.4, .9, .5, .32,  1.5, 1.9, .2, .05 }
    tube { -1.4, -.4, .6, .55,  -1.5, 1.1, .4, .3,  -1.5, 2.2, 0, .05 }
clay("#8f7bd0", { glow = .5 })
    ring(0, 1.4, .35, .5, .07)
