-- Somebody will have to put that out.
thing { cell = .022, triangles = { 700, 260, 90 } }
clay("#3f9a4a", { gloss = 1 })
    drum(0, 0, 0, .13, .17, { round = .05 })
    tube { 0, .14, 0, .08,  0, .34, 0, .05 }
clay "#f0e6d0"
    brick(0, .02, 0, .135, .07, .135, { round = .06 })
    tube { 0, .34, 0, .06,  .05, .44, 0, .04 }
clay("#ff7a10", { glow = 1.1 })
    tube { .05, .44, 0, .09,  .04, .56, 0, .08,  .09, .76, 0, .008 }
