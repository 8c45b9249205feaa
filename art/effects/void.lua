-- A hole in the world, and what is about to fall into it.
thing { cell = .06, dents = 0, triangles = { 1600, 700, 240 } }
clay("#0d0518", { gloss = .9 })
    ball(0, 0, 0, .72)
clay("#9a4aff", { glow = .9, cell = .045 })
    ring(0, 0, 0,  1.02, .07)
clay("#e0b4ff", { glow = 1, cell = .045 })
    ring(0, .02, 0,  1.3, .05)
