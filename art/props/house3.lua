-- The bakery: its sign is still the best of the town.
house("#b59a6a", "#6b5a86")
clay("#c98a48", { cell = .1, gloss = .4 })
    ring(0, 5.7, -1.4, .95, .42, { turn = { 65, 0, 0 } })
clay("#e58aa6", { cell = .1, gloss = .8 })
    ring(0, 5.78, -1.56, .95, .36, { turn = { 65, 0, 0 } })
