-- Planks with gaps, a frame, nails.
thing { cell = .03 }
clay("#a98458", { near = true })
    for i = -2, 2 do brick(i * .172, .46, 0, .078, .43, .43, { round = .025, melt = 0 }) end
clay "#745238"
    for _, y in ipairs { .08, .84 } do
        for _, side in ipairs { -1, 1 } do
            brick(0, y, side * .43, .48, .075, .055, { round = .025, melt = 0 })
            brick(side * .43, y, 0, .055, .075, .48, { round = .025, melt = 0 })
        end
    end
    for _, x in ipairs { -.43, .43 } do
        for _, z in ipairs { -.43, .43 } do brick(x, .46, z, .06, .44, .06, { round = .025, melt = 0 }) end
    end
    brick(0, .88, 0, .07, .03, .58, { turn = { 0, 45, 0 }, round = .02, melt = 0 })
clay("#a98458", { far = true, dents = 0 })
    brick(0, .46, 0, .43, .43, .43)
clay("#e8e0d0", { gloss = .8, cell = .015, near = true })
    for _, x in ipairs { -.43, .43 } do
        for _, z in ipairs { -.43, .43 } do ball(x, .915, z, .025, .015, .025) end
    end
