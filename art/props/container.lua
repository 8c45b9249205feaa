-- Came with the flood, and was too heavy to leave with it. 5 by 2.4 by 2.2 metres.
thing { cell = .06, dents = 1, triangles = { 2600, 900, 260 } }
clay("#8a4f40", { gloss = .3 })
    brick(0, 1.1, 0, 1.12, 1.08, 2.42, { round = .04 })
    for i = -5, 5 do
        for side = -1, 1, 2 do brick(side * 1.14, 1.15, i * .42, .05, .85, .09, { round = .03, melt = .02 }) end
    end
clay("#64382f", { gloss = .4 })
    for _, x in ipairs { -1.1, 1.1 } do
        for _, z in ipairs { -2.4, 2.4 } do brick(x, 1.1, z, .1, 1.1, .1, { round = .03 }) end
    end
    brick(0, 1.1, 2.42, .04, .95, .05)
    for _, x in ipairs { -.4, .4 } do brick(x, 1.1, 2.46, .035, .9, .04) end
clay("#d9bd84", { gloss = .2 })
    for side = -1, 1, 2 do
        brick(side * 1.08, 2.16, 0, .13, .08, 2.52, { round = .05, melt = 0 })
        brick(0, 2.16, side * 2.4, 1.2, .08, .13, { round = .05, melt = 0 })
    end
