-- Many of these.
bullet()
clay("#9affd8", { glow = 1.1 })
    tube { 0, 0, -.2, .01,  0, 0, .05, .034 }
