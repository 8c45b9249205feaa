-- Ground: the middle of a street.
road()
clay("#a3957f", { gloss = .15, cell = .05 })
    brick(0, -.12, 0, .62, .17, .1, { round = .02 })
