-- Gold to pick up. It lies almost flat, so that it is round from all sides.
thing { cell = .022, dents = 0, triangles = { 700, 240, 70 } }
clay("#ffc62e", { glow = .25, gloss = 1 })
    drum(0, .17, 0, .23, .05, { turn = { 20, 0, 0 }, round = .03 })
clay("#fff0a0", { glow = .5, gloss = 1 })
    star(0, .215, .016, .14, .03, 5, { turn = { -70, 0, 0 } })
