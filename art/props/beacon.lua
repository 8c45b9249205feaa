-- A light that calls: three shards of sky around a bright heart. It hangs in the air.
thing { cell = .05, dents = 0, triangles = { 1600, 700, 240 } }
clay("#bfeaff", { glow = 1, gloss = .8 })
    ball(0, 0, 0, .42)
clay("#2f8fe0", { glow = .55, gloss = .9 })
    tube { .95, -.75, 0, .05,  .8, 0, 0, .26,  .55, .95, 0, .04 }
    tube { -.48, -.75, .82, .05,  -.4, 0, .69, .26,  -.28, .95, .48, .04 }
    tube { -.48, -.75, -.82, .05,  -.4, 0, -.69, .26,  -.28, .95, -.48, .04 }
clay("#e8f8ff", { glow = 1, cell = .045 })
    ring(0, 0, 0,  1.3, .05)
