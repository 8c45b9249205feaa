-- A house with a hole in its roof, and what made it.
house("#a98d78", "#96473c")
clay("#2a2036", { dents = 0 })
    ball(-1.5, 4.05, -1.2, .8, .3, .8, { turn = { 0, 0, 26 } })
clay("#c5b49a", { cell = .08 })                              -- a bathtub
    ball(-1.4, 4.5, -1.1, .95, .5, .55, { turn = { 20, 20, -35 } })
    ball(-1.5, 4.85, -1.25, .75, .42, .38, { cut = true, turn = { 20, 20, -35 } })
