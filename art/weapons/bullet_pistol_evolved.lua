-- Red-hot, and twice as fat.
bullet()
clay("#ff5a2c", { glow = 1.1 })
    tube { 0, 0, -.4, .012,  0, 0, .04, .075,  0, 0, .1, .07 }
clay("#fff0b0", { glow = 1.2 })
    tube { 0, .03, -.16, .012,  0, .04, .06, .055 }
