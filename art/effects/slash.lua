-- What the eye keeps of a blade that was faster.
thing { cell = .045, dents = 0, triangles = { 360, 200, 90 } }
clay("#ffffff", { gloss = .4, glow = .7 })
    tube({ -.62, 0, -.28, .02,  -.4, 0, .12, .09,  0, 0, .3, .13,  .4, 0, .12, .09,  .62, 0, -.28, .02 }, { flat = { 1, .55, 1 } })
