-- Ground: what used to be a lawn. Duller than anybody green who walks on it.
thing { cell = .07, dents = 2.5, triangles = { 500, 160, 36 } }
clay("#4d5147", { gloss = .06 })
    brick(0, -.12, 0, 1.05, .14, 1.05, { round = .05 })
