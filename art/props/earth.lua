-- Ground: what shows between the slabs, 20 by 20 metres of it.
thing { cell = .5, dents = 0, triangles = { 12, 12, 12 } }
clay("#54493f", { gloss = .1 })
    brick(0, -1.1, 0, 10.2, 1, 10.2, { round = .1 })
