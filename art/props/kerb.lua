-- Ground: where slabs end and the street begins, on the side of z above 0.
slab()
    brick(0, -.10, -.22, .97, .14, .74, { round = .06, melt = 0 })
clay("#968887", { gloss = .12 })
    brick(-.5, -.09, .76, .47, .16, .2, { round = .05, melt = 0 })
    brick(.5, -.1, .76, .47, .16, .2, { round = .05, melt = 0 })
