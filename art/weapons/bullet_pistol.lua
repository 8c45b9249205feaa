-- A fat shot, larger with each tier.
bullet()
clay("#ffe27a", { glow = 1.2 })
    tube { 0, 0, -.26, .012,  0, 0, .06, .055,  0, 0, .1, .05 }
