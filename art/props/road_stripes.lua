-- Ground: here people used to cross.
road()
model.triangles = { 700, 220, 110 }
clay("#a3957f", { gloss = .15, cell = .06 })
    brick(0, -.12, -.5, .8, .17, .24, { round = .02 })
    brick(0, -.12, .5, .78, .17, .24, { round = .02 })
