-- A little sun with a ring; the gun makes it six times as large.
bullet { cell = .01, triangles = { 500, 220, 90 } }
clay("#ffc21e", { glow = 1.1 })
    ring(0, 0, 0, .085, .011, { turn = { 24, 0, 12 } })
    tube { 0, 0, -.03, .035,  0, 0, -.15, .006 }
clay("#5affe0", { glow = 1.1 })
    ball(0, 0, 0, .055)
clay("#ffffff", { glow = 1.2 })
    ball(0, .024, .008, .038)
