-- What fell off a wall.
thing { cell = .05, dents = 3, triangles = { 700, 220, 70 } }
clay("#8d8390")
    brick(0, .1, 0, .28, .14, .2, { turn = { 12, 30, 8 }, round = .05 })
    brick(.4, .06, .2, .16, .1, .13, { turn = { -8, 60, 10 }, round = .04 })
    brick(-.3, .05, .3, .13, .09, .1, { turn = { 5, 10, -14 }, round = .04 })
clay("#8e6258")
    brick(.1, .05, .42, .14, .07, .08, { turn = { 0, 40, 6 }, round = .03 })
    brick(-.36, .05, -.12, .14, .07, .08, { turn = { 4, -30, 0 }, round = .03 })
