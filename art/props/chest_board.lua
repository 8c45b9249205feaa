-- A side of a broken chest.
thing { cell = .03, triangles = { 260, 120, 50 } }
clay("#805638", { gloss = .4 })
    brick(0, 0, 0, .34, .045, .15, { round = .03 })
    ball(.34, 0, .1, .12, .1, .1, { cut = true })
clay("#8d98ac", { gloss = .9 })
    brick(-.24, 0, 0, .055, .065, .165, { round = .02 })
