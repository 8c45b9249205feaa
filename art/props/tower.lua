-- Seven metres to climb by the stones that stick out: whoever runs over its edge flips.
block(2.5, 7, 2.5)
model.triangles = { 4000, 1400, 420 }
clay("#d9bd84", { gloss = .2, cell = .06 })                       -- holds for hands and feet
    for side = 0, 3 do
        local turn = side * math.pi / 2
        for i = 0, 5 do
            local along, out = (i % 2 * 2 - 1) * .42, 2.46
            brick(math.cos(turn) * along + math.sin(turn) * out, .8 + i * 1.02, math.cos(turn) * out - math.sin(turn) * along,
                  .26, .11, .12, { turn = { 0, side * 90, i % 3 * 4 - 4 }, round = .05, melt = 0 })
        end
    end
clay("#2f3350", { gloss = .9, dents = 0 })                        -- windows on both sides of them
    for side = 0, 3 do
        local turn = side * math.pi / 2
        for _, along in ipairs { -1.5, 1.5 } do
            for _, y in ipairs { 2, 4.7 } do
                local out = 2.42
                brick(math.cos(turn) * along + math.sin(turn) * out, y, math.cos(turn) * out - math.sin(turn) * along,
                      .42, .62, .08, { turn = { 0, side * 90, 0 }, round = .03, melt = 0 })
            end
        end
    end
clay("#ffc25a", { glow = .7, dents = 0 })                         -- somebody is still at home
    brick(1.5, 4.7, -2.43, .42, .62, .08, { round = .03 })
    brick(2.43, 2, 1.5, .08, .62, .42, { round = .03 })
clay("#8a5a3a", { gloss = .2 })
    for side = 0, 3 do
        local turn, along, out = side * math.pi / 2, side % 2 == 0 and -1.5 or 1.5, 2.54
        for i = 0, 1 do
            brick(math.cos(turn) * along + math.sin(turn) * out, 1.75 + i * .5, math.cos(turn) * out - math.sin(turn) * along,
                  .62, .1, .06, { turn = { 0, side * 90, i * 24 - 10 }, round = .03, melt = 0 })
        end
    end
