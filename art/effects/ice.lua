-- Grows around whoever stands still in the snow, up to his chest.
thing { cell = .03, dents = 0 }
clay("#58bdf5", { gloss = 1, glow = .12 })
    for i = 0, 6 do
        local way = i * .898
        local x, z, high = math.sin(way), math.cos(way), .8 + .4 * ((i * 3) % 4) / 3
        brick(x * .46, high * .4, z * .46,  .19, high * .55, .19, { turn = { z * 16, 45 + i * 20, -x * 16 }, round = .01, melt = .01 })
    end
clay("#c4efff", { gloss = 1, glow = .3 })
    for i = 0, 8 do
        local way = i * .698 + .4
        local x, z = math.sin(way), math.cos(way)
        tube({ x * .55, 0, z * .55, .17,  x * .86, .4 + .16 * (i % 3), z * .86, .012 }, { melt = .005 })
    end
