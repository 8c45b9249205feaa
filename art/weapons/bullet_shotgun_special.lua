-- What a broken shield leaves with.
bullet { cell = .03, triangles = { 500, 200, 70 } }
clay("#ff8a2c", { glow = 1 })
    tube { -.62, 0, -.3, .03,  -.36, 0, .04, .11,  0, 0, .16, .15,  .36, 0, .04, .11,  .62, 0, -.3, .03 }
clay("#fff0b0", { glow = 1.1 })
    tube { -.34, .06, .06, .05,  0, .09, .17, .1,  .34, .06, .06, .05 }
