-- One of ten around the core of the fog's totem.
thing { cell = .04, dents = 2, triangles = { 260, 120, 50 } }
clay("#5f6c78", { gloss = .25 })
    brick(0, .16, .02, .36, .24, .15, { round = .07, turn = { 0, 0, 8 } })
clay("#5dffd2", { glow = .8, cell = .03 })
    brick(0, .16, .155, .16, .045, .04, { round = .02, turn = { 0, 0, 8 } })
