-- What flies out of it.
bullet { cell = .025, triangles = { 300, 140, 60 } }
clay("#c8f52a", { glow = .9, gloss = 1 })
    ball(0, 0, 0, .17)
    tube { 0, 0, 0, .13,  0, .04, -.34, .06,  0, 0, -.52, .008 }
