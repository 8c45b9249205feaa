-- What drifts on a tile of lava: plates that have cooled.
thing { cell = .08, dents = 1, triangles = { 500, 220, 100 } }
clay("#35202e", { gloss = .25 })
    brick(-1.06, -.02, 1.08, .84, .08, .80, { round = .12, turn = { 0, 4, 0 } })
    brick(.94, -.02, 1.22, .94, .08, .66, { round = .12, turn = { 0, -5, 0 } })
    brick(-.3, -.02, -.42, .58, .08, .50, { round = .12, turn = { 0, -9, 0 } })
    brick(1.18, -.02, -1.36, .70, .08, .52, { round = .12, turn = { 0, -4, 0 } })
clay("#43272f", { gloss = .3 })
    brick(1.22, -.02, -.24, .66, .08, .52, { round = .12, turn = { 0, 6, 0 } })
    brick(-1.44, -.02, -.62, .46, .08, .72, { round = .12, turn = { 0, 3, 0 } })
    brick(-.44, -.02, -1.46, .80, .08, .42, { round = .12, turn = { 0, 5, 0 } })
