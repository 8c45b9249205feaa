-- Ground: small stones, for squares and markets.
thing { cell = .07, dents = 1.6, triangles = { 500, 160, 48 } }
clay("#686168", { gloss = .14 })
    for i = 0, 3 do brick(i % 2 - .5, -.10 + i * .008, i // 2 - .5, .47, .14, .47, { round = .06, melt = 0 }) end
