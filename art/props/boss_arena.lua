-- Ground: a round place, 42 metres wide, for one boss and one hero.
thing { cell = .3, dents = 1, triangles = { 4000, 1600, 700 } }
clay("#4a4654", { gloss = .14 })
    drum(0, -.6, 0, 21.6, .6, { round = .2 })
clay("#5d5868", { gloss = .14, cell = .3 })
    for i = 0, 23 do
        local turn = i * math.pi / 12
        brick(math.sin(turn) * 19, -.12, math.cos(turn) * 19, 2.2, .2, 1.8, { turn = { 0, i * 15, 0 }, round = .15, melt = 0 })
    end
    for i = 0, 15 do
        local turn = i * math.pi / 8
        brick(math.sin(turn) * 13.4, -.12, math.cos(turn) * 13.4, 2.3, .2, 3, { turn = { 0, i * 22.5, 0 }, round = .15, melt = 0 })
    end
    for i = 0, 7 do
        local turn = i * math.pi / 4
        brick(math.sin(turn) * 7, -.12, math.cos(turn) * 7, 2.3, .2, 2.6, { turn = { 0, i * 45, 0 }, round = .15, melt = 0 })
    end
    drum(0, -.12, 0, 3.6, .2, { round = .15 })
