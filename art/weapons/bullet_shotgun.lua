-- A pellet. It is pressed flat by the speed.
bullet()
clay("#ffb04a", { glow = 1.1 })
    tube { 0, 0, -.3, .012,  0, 0, .08, .045 }
