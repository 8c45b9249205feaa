-- Ground: what shows between the slabs. A flat mound for every 5 metres, whose edge sinks into the next one.
thing { cell = .12, dents = 0, triangles = { 60, 24, 16 } }
clay("#54493f", { gloss = .1 })
    ball(0, -2.05, 0, 14, 2, 14)
    brick(0, -10.2, 0, 16, 10, 16, { cut = true, melt = 0 })
