-- Line 13. Nobody got off. 9 by 2.5 by 2.6 metres.
thing { cell = .07, dents = 2, triangles = { 3600, 1200, 400 } }
clay("#7f9088", { gloss = .4 })
    brick(0, 1.35, 0, 1.2, 1.12, 4.45, { round = .22 })
clay("#c3bba8", { gloss = .4 })
    brick(0, 1.05, 0, 1.24, .16, 4.49, { round = .1 })
clay("#303a58", { gloss = 1, dents = 0 })
    for i = -3, 3 do brick(0, 1.75, i * 1.18, 1.23, .34, .46, { round = .08 }) end
    brick(0, 1.7, 4.4, .95, .42, .1, { round = .08 })
    brick(0, 1.75, -4.4, .9, .34, .1, { round = .08 })
clay "#35323f"
    for _, z in ipairs { -2.9, 2.7 } do
        for _, x in ipairs { -1.06, 1.06 } do drum(x, .45, z, .46, .18, { turn = { 0, 0, 90 }, round = .1 }) end
    end
clay("#d9bd84", { gloss = .2 })
    for side = -1, 1, 2 do
        brick(side * 1.12, 2.5, 0, .13, .08, 4.45, { round = .05, melt = 0 })
        brick(0, 2.5, side * 4.36, 1.2, .08, .13, { round = .05, melt = 0 })
    end
clay("#6c6474", { gloss = .3 })
    for _, z in ipairs { -2, 1.6 } do brick(0, 2.5, z, .5, .07, .6, { round = .05 }) end
