-- What the shop at home likes best. It lies on its back, so that nobody takes it for experience.
thing { cell = .02, dents = 0, triangles = { 500, 200, 56 } }
clay("#ff4fc0", { glow = .45, gloss = 1 })
    brick(0, .17, 0, .25, .1, .25, { turn = { 0, 45, 0 }, round = .02, melt = 0 })
    brick(0, .17, .42, .5, .3, .3, { cut = true, melt = 0 })
clay("#ffd8f6", { glow = .6, gloss = 1 })
    brick(0, .2, -.02, .13, .11, .13, { turn = { 0, 45, 0 }, round = .02, melt = 0 })
    brick(0, .2, .34, .5, .3, .3, { cut = true, melt = 0 })
