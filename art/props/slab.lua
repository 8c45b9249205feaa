-- Ground: one plain slab.
slab()
    brick(0, -.10, 0, .97, .14, .97, { round = .06 })
