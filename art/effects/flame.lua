-- One lick of fire, upright; takes its colour from the fire that it belongs to.
thing { cell = .05, dents = 0, triangles = { 320, 160, 80 } }
clay("#ffffff", { gloss = 0, glow = .75 })
    ball(0, .02, 0, .2)
    tube { 0, .1, 0, .19,  .05, .45, 0, .13,  -.05, .8, 0, .06,  .02, 1.05, 0, .02 }
    tube { .14, 0, .05, .1,  .2, .35, .05, .03 }
    tube { -.13, 0, -.04, .11,  -.2, .5, -.04, .03 }
