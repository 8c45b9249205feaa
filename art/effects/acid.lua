-- Flies through the air with a tail of drops.
thing { cell = .025, dents = 0 }
clay("#c8f52a", { glow = .9, gloss = 1 })
    ball(0, 0, 0, .19)
    tube({ 0, 0, 0, .15, .04, .05, -.28, .09, .02, .12, -.52, .02 })
    ball(.14, .16, -.5, .06)
    ball(-.12, .02, -.62, .045)
