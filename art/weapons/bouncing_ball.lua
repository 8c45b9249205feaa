-- A jester's ball: whoever catches it has lost.
thing { cell = .03, dents = 0, triangles = { 900, 380, 140 } }
clay("#2fc46a", { gloss = 1 })
    ball(0, 0, 0, .46)
clay("#8a3ad8", { gloss = 1, melt = .01 })
    ring(0, 0, 0, .45, .09)
    ring(0, 0, 0, .45, .09, { turn = { 90, 0, 0 } })
clay("#fff4dc", { gloss = .7, cell = .024 })
    for side = -1, 1, 2 do
        star(side * .33, .30, 0, .15, .05, 5, { turn = { 0, side * 90, side * 40 } })
        star(0, .30, side * .33, .15, .05, 5, { turn = { -side * 40, 0, 0 } })
    end
clay("#ffd23a", { glow = 1.2, cell = .024 })
    ball(0, .50, 0, .09)
