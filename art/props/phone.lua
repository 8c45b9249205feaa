-- Nobody answers.
thing { cell = .05, triangles = { 1600, 500, 170 } }
clay("#b8433a", { gloss = .4 })
    brick(0, .1, 0, .55, .12, .55, { round = .04 })
    brick(0, 2.2, 0, .58, .17, .58, { round = .08 })
    brick(0, 2.38, 0, .42, .1, .42, { round = .08 })
    for _, x in ipairs { -.46, .46 } do
        for _, z in ipairs { -.46, .46 } do brick(x, 1.15, z, .075, 1.1, .075) end
    end
    brick(0, 1.1, -.48, .46, .07, .05)
clay("#8fb6c4", { gloss = 1 })
    brick(0, 1.15, .06, .42, 1, .4)
clay("#f0dfb0", { glow = .5 })
    brick(0, 2.22, -.54, .36, .07, .09)
