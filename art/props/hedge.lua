-- Four metres that nobody trims any more.
thing { cell = .08, dents = 6, triangles = { 1200, 400, 130 } }
clay("#5f7a3c", { gloss = .1, melt = .2 })
    for i = -2, 2 do ball(i * .8, .5 + .06 * (i % 2), .1 * (i % 3), .62, .62 + .05 * (i % 3), .5) end
clay("#7f9a48", { gloss = .1 })
    for i = -2, 1 do ball(.4 + i * .85, .95 + .08 * (i % 2), 0, .4, .26, .36) end
