-- Ground of the lava event: a tile of 4 by 4 metres, hottest between the plates of lava_crust.
thing { cell = .08, dents = 0, triangles = { 300, 120, 60 } }
clay("#e0400a", { glow = .7, gloss = .5 })
    brick(0, -.1, 0, 2.04, .1, 2.04, { round = .02 })
clay("#ffa024", { glow = .9, cell = .05 })
    tube { -1.8, -.04, .05, .05,  -.6, -.04, .2, .08,  .05, -.04, .2, .07,  1, -.04, .42, .08,  1.8, -.04, .3, .04 }
    tube { -.1, -.04, 1.8, .04,  -.14, -.04, 1.1, .07,  0, -.04, .24, .06 }
    tube { .42, -.04, .3, .06,  .42, -.04, -.6, .07,  .3, -.04, -1.8, .04 }
