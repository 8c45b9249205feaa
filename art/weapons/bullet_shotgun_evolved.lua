-- A pellet that has caught fire.
bullet()
clay("#ff6a1c", { glow = 1.1 })
    tube { 0, 0, -.34, .01,  0, 0, .06, .07 }
    for side = -1, 1, 2 do tube { side * .03, 0, 0, .045,  side * .09, 0, -.24, .008 } end
clay("#ffe88a", { glow = 1.2 })
    ball(0, .03, .04, .055)
