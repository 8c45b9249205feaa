-- A splinter of green light, with wings.
bullet()
clay("#3affb0", { glow = 1.1 })
    tube { 0, 0, -.3, .01,  0, 0, .08, .045 }
    for side = -1, 1, 2 do tube { side * .02, 0, .04, .03,  side * .12, 0, -.16, .008 } end
clay("#f0fff8", { glow = 1.2 })
    tube { 0, .02, -.1, .01,  0, .025, .07, .032 }
