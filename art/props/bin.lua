-- Nobody will empty it.
thing { cell = .035, triangles = { 900, 300, 110 } }
clay("#6f7a70", { gloss = .5 })
    drum(0, .36, 0, .27, .36, { round = .03 })
    ring(0, .2, 0, .275, .025)
    ring(0, .52, 0, .275, .025)
clay("#8d988c", { gloss = .5 })
    drum(.1, .79, .05, .33, .05, { turn = { 8, 0, -14 } })
    ring(.12, .88, .05, .07, .025, { turn = { 90, 0, -14 } })
clay "#e3d9c4"
    ball(-.2, .76, -.1, .13, .08, .12)
