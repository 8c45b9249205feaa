-- Holds the fog together: a core that glows, once its ten pieces have fallen off.
thing { cell = .05, dents = 2, triangles = { 1600, 600, 200 } }
clay("#4a5560", { gloss = .2 })
    drum(0, .12, 0, 1, .14, { round = .06 })
    drum(0, .3, 0, .74, .1, { round = .05 })
clay("#5dffd2", { gloss = .6, glow = .8 })
    tube { 0, .3, 0, .34,  0, 1.4, 0, .27,  0, 2.7, 0, .2 }
clay("#39434e", { gloss = .3 })
    ball(0, 3.02, 0, .46, .4, .42)
    tube { -.3, 3.2, 0, .13,  -.62, 3.5, 0, .09,  -.62, 3.85, 0, .03 }
    tube { .3, 3.2, 0, .13,  .62, 3.5, 0, .09,  .62, 3.85, 0, .03 }
clay("#c8fff0", { glow = 1, cell = .03 })
    for side = -1, 1, 2 do ball(side * .17, 3.04, -.38, .09, .11, .06) end
