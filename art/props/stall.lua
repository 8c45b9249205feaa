-- A market stall with a roof of cloth. Everything must go; everything went.
thing { cell = .06, dents = 1.5, triangles = { 2200, 700, 220 } }
clay("#7a5a44", { gloss = .2 })
    brick(0, .5, 0, 1.3, .5, .6, { round = .05 })
    for _, x in ipairs { -1.25, 1.25 } do
        for _, z in ipairs { -.75, .75 } do tube { x, 0, z, .06,  x, 2.1, z, .06 } end
    end
clay("#a39a92", { gloss = .1 })
    for i = -2, 2, 2 do brick(i * .3, 2.2, 0, .155, .06, 1.05, { round = .04, turn = { 6, 0, 0 }, melt = 0 }) end
    for side = -1, 1, 2 do brick(side * 1.2, 2.2, 0, .155, .06, 1.05, { round = .04, turn = { 6, 0, 0 }, melt = 0 }) end
clay("#5f7f80", { gloss = .1 })
    for _, x in ipairs { -.9, -.3, .3, .9 } do brick(x, 2.21, 0, .155, .06, 1.05, { round = .04, turn = { 6, 0, 0 }, melt = 0 }) end
clay("#8d9a58", { gloss = .4 })
    for i = -2, 2 do ball(i * .42, 1.06, -.2 + i % 2 * .3, .17, .13, .17) end
