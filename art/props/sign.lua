-- Whoever drove here didn't read it.
thing { cell = .035, triangles = { 700, 240, 90 } }
clay "#8d8794"
    tube { 0, 0, 0, .05,  .02, .9, 0, .05,  .2, 1.7, 0, .05 }
clay("#cfc5b4", { gloss = .4 })
    brick(.24, 1.85, .05, .42, .42, .045, { round = .03, turn = { -25, 0, 33 } })
clay("#9c5650", { gloss = .4, cell = .03 })
    brick(.24, 1.87, .08, .3, .085, .05, { round = .02, turn = { -25, 0, -12 } })
