-- Ground: a slab that lost a corner.
slab()
    brick(0, -.10, 0, .97, .14, .97, { round = .06 })
    ball(.9, 0, .9, .42, .3, .34, { cut = true, melt = .04 })
    ball(.5, .05, 1, .2, .2, .2, { cut = true, melt = .03 })
