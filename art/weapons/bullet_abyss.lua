-- A piece of the hole that it comes from.
bullet { cell = .025, triangles = { 400, 180, 70 } }
clay("#2a0a4a", { gloss = 1 })
    ball(0, 0, 0, .17)
clay("#b45aff", { glow = 1 })
    ring(0, 0, 0, .24, .035, { turn = { 20, 0, 14 } })
    tube { 0, 0, -.12, .1,  0, 0, -.5, .006 }
