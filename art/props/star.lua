-- Whoever takes it can't be hurt for a while. It looks up, so that it is a star from all sides.
thing { cell = .026, dents = 0, triangles = { 1200, 420, 140 } }
clay("#ffe03a", { glow = .6, gloss = 1 })
    star(0, .34, 0, .5, .12, 5, { round = .07, turn = { -78, 0, 0 } })
clay("#ff8a1c", { glow = .4, gloss = 1 })
    ring(0, .33, 0, .53, .034, { turn = { 12, 0, 0 } })
clay("#3a1a2c", { soft = true, cell = .016 })
    for side = -1, 1, 2 do ball(side * .085, .46, .03, .035, .03, .075) end
