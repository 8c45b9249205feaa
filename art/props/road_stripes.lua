-- Ground: here people used to cross.
road()
clay("#a3957f", { gloss = .15, cell = .06 })
    brick(0, -.06, -.5, .8, .1, .24, { round = .02 })
    brick(0, -.06, .5, .78, .1, .24, { round = .02 })
