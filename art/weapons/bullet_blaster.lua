-- A ball of light; the gun makes it four times as large.
bullet { cell = .012 }
clay("#37d0ff", { glow = 1 })
    ball(0, 0, 0, .055)
    tube { 0, 0, 0, .04,  0, 0, -.12, .006 }
clay("#e8fcff", { glow = 1.1 })
    ball(0, .022, .008, .04)
