-- Ground: a long slab and two short ones.
slab()
    brick(-.5, -.10, 0, .47, .14, .97, { round = .06, melt = 0 })
    brick(.5, -.11, .49, .47, .14, .47, { round = .06, melt = 0 })
    brick(.5, -.09, -.49, .47, .14, .47, { round = .06, melt = 0 })
