-- Ground: a slab at a crossing, with streets on the sides of x and z above 0.
slab()
    brick(-.2, -.10, -.2, .76, .14, .76, { round = .06, melt = 0 })
clay("#968887", { gloss = .12 })
    brick(-.22, -.09, .76, .74, .16, .2, { round = .05, melt = 0 })
    brick(.76, -.1, -.22, .2, .16, .74, { round = .05, melt = 0 })
    brick(.74, -.1, .74, .2, .16, .2, { round = .14, melt = 0 })
