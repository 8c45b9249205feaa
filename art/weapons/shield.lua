-- Keeps spinning over whoever needs it.
thing { cell = .03, triangles = { 1200, 420, 150 } }
clay("#ff9a2c", { gloss = .9, glow = .3 })
    ring(0, 0, 0, .6, .05)
    for i = 0, 2 do
        local x, z = math.sin(i * 2.094), math.cos(i * 2.094)
        brick(x * .62, 0, z * .62, .36, .26, .07, { turn = { -20, i * 120, 0 }, round = .06 })
    end
clay("#fff0b0", { gloss = 1, glow = .6 })
    for i = 0, 2 do
        local x, z = math.sin(i * 2.094), math.cos(i * 2.094)
        star(x * .66, .03, z * .66, .17, .07, 5, { turn = { -20, i * 120, 0 } })
    end
