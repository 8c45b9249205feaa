-- A globe on a post: its light is what is seen from above. Paler than a coin, or everybody would run there.
thing { cell = .04 }
clay "#3d4257"
    drum(0, .08, 0, .26, .1, { round = .05 })
    tube({ 0, .1, 0, .085, 0, 1.75, 0, .06 })
    ring(0, .5, 0, .085, .04)
    ring(0, 1.70, 0, .10, .05)
    ring(0, 1.86, 0, .265, .04)
clay("#f6d9a4", { glow = .45, gloss = 1 })
    ball(0, 1.98, 0, .27)
point("light", 0, 1.98, 0)
