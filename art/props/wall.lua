-- What is left of a wall: four metres wide, two high. The bright top says that it can be climbed.
thing { cell = .05, dents = 2, triangles = { 1800, 560, 160 } }
clay("#8a5f56", { gloss = .15 })
    brick(0, .9, 0, 1.94, .98, .3, { round = .04 })
    ball(-1.9, .5, .3, .3, .25, .2, { cut = true })
clay("#a3746a", { gloss = .15 })
    for i = 0, 9 do
        local x, y, side = (i * 1.37) % 3.4 - 1.7, .25 + (i * .53) % 1.4, i % 2 * 2 - 1
        brick(x, y, side * .29, .2, .09, .05, { round = .02, melt = 0 })
    end
clay("#d9bd84", { gloss = .2 })
    for i = -2, 2 do brick(i * .8, 1.88 + .012 * (i % 2), 0, .39, .11, .39, { round = .05, melt = 0 }) end
