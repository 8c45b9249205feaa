-- Whoever takes it can't be hurt for a while. It looks up, so that it is a star from all sides.
thing { cell = .026, dents = 0, triangles = { 1200, 420, 140 } }
clay("#ffe03a", { glow = .6, gloss = 1 })
    star(0, .34, 0, .5, .12, 5, { round = .07, turn = { -78, 0, 0 } })
clay("#ff8a1c", { glow = .4, gloss = 1 })
    ring(0, .33, 0, .53, .034, { turn = { 12, 0, 0 } })
clay("#8ff0ff", { glow = .9, gloss = 1, cell = .02 })                -- a jewel in its middle
    ball(0, .42, .02, .17, .09, .17)
