-- Ground: the boards of a yard.
thing { cell = .07, dents = 1.6, triangles = { 500, 160, 48 } }
clay("#5f5350", { gloss = .12 })
    for i = 0, 2 do brick(0, -.10 + i % 2 * .01, (i - 1) * .66, .98, .14, .31, { round = .05, melt = 0 }) end
