-- What flies off a chest.
thing { cell = .035, triangles = { 500, 200, 80 } }
clay("#805638", { gloss = .4 })
    drum(0, 0, 0, .34, .52, { turn = { 0, 0, 90 }, round = .05 })
    brick(0, -.24, 0, .6, .22, .4, { cut = true, melt = 0 })
clay("#8d98ac", { gloss = .9 })
    for _, x in ipairs { -.46, .46 } do drum(x, 0, 0, .365, .07, { turn = { 0, 0, 90 }, round = .03 }) end
    brick(0, -.3, 0, .6, .28, .42, { cut = true, melt = 0 })
