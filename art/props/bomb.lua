-- The big one: clears the whole screen.
thing { cell = .03, dents = 0, triangles = { 1200, 420, 140 } }
clay("#2e3350", { gloss = 1 })
    ball(0, .4, 0, .38)
clay("#ff3a2a", { glow = .35, gloss = .8 })
    ring(0, .4, 0, .375, .05)
    drum(0, .75, 0, .13, .07)
clay("#fff4dc", { gloss = .6, cell = .024 })
    for side = -1, 1, 2 do star(0, .47, side * .36, .17, .05, 5, { turn = { -side * 14, 0, 0 } }) end
clay "#d8b070"
    tube { 0, .8, 0, .04,  .05, .92, .02, .036,  .17, .99, .05, .034 }
clay("#ffd23a", { glow = 1.2, cell = .024 })
    star(.21, 1.02, .06, .17, .05, 6, { turn = { -60, 0, 0 } })
