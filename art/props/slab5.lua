-- Ground: two long slabs.
slab()
    brick(0, -.10, -.49, .97, .14, .47, { round = .06, melt = 0 })
    brick(0, -.12, .49, .97, .14, .47, { round = .06, melt = 0 })
