-- Closed until further notice: 8 by 3 by 6 metres with a flat roof to fight on.
block(4, 3, 3)
model.triangles = { 4200, 1300, 420 }
clay("#5d6b72", { gloss = .3, dents = 0 })                        -- shutters, on all sides that are seen
    for _, x in ipairs { -2.3, 0, 2.3 } do brick(x, 1.25, -2.94, .85, .95, .1, { round = .04 }) end
    for _, z in ipairs { -1.2, 1.2 } do
        for side = -1, 1, 2 do brick(side * 3.94, 1.5, z, .1, .6, .7, { round = .04 }) end
    end
clay("#8b7f8c", { gloss = .2 })                                   -- the awning
    for i = -3, 3, 2 do brick(i * .98, 2.3, -3.2, .49, .07, .42, { turn = { -22, 0, 0 }, round = .04, melt = 0 }) end
clay("#51707a", { gloss = .2 })
    for i = -2, 2, 2 do brick(i * .98, 2.3, -3.2, .49, .07, .42, { turn = { -22, 0, 0 }, round = .04, melt = 0 }) end
clay("#6a6474", { gloss = .2 })                                   -- air for those inside
    brick(2.5, 3.02, 1.4, .6, .1, .6, { round = .05 })
