-- A house that had to take a boat.
house("#8f93a0", "#3f6f78")
clay("#c8553a", { cell = .1, gloss = .5 })
    ball(.3, 5.1, -.2, .8, .5, 2.1, { turn = { 6, 35, 8 } })
    ball(.3, 5.5, -.2, .6, .45, 1.75, { cut = true, turn = { 6, 35, 8 } })
clay "#d8cbb0"
    brick(.3, 5.15, -.2, .62, .06, .2, { turn = { 6, 35, 8 } })
