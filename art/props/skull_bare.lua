-- Hangs over enemies that are worse than they look.
thing { cell = .03, dents = 1, triangles = { 900, 360, 110 } }
clay("#e6dcc8", { gloss = .5 })
    ball(0, .62, 0, .39, .36, .36)
    brick(0, .24, .1, .21, .14, .2, { round = .07 })
    for side = -1, 1, 2 do ball(side * .16, .52, .34, .13, .15, .14, { cut = true, melt = .01 }) end
    for i = -1, 1 do brick(i * .11, .14, .3, .02, .09, .08, { cut = true, melt = 0, round = .01 }) end
clay("#2a1430", { soft = true })
    ball(0, .52, .08, .28, .2, .2)
