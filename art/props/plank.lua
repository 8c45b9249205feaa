-- A way up: boards over two beams. Its top lies at 0, and it leans by itself.
thing { cell = .05, triangles = { 1600, 500, 130 } }
clay("#604534", { gloss = .2 })
    for _, side in ipairs { -1.2, 1.2 } do brick(side, -.20, 0, .12, .14, 4.1, { round = .04 }) end
clay("#8c6c4c", { gloss = .2 })
    for i = -5, 5 do brick(0, -.07, i * .75, 1.5, .08, .33, { round = .05, melt = 0 }) end
