-- Dry since the storm, but for what the rain left in it.
thing { cell = .06, dents = 2, triangles = { 2600, 900, 300 } }
clay("#827b8a", { gloss = .15 })
    drum(0, .28, 0, 2.4, .3, { round = .08 })
    drum(0, .62, 0, 2.02, .3, { cut = true, melt = .03 })
    drum(0, .7, 0, .34, .7, { round = .06 })
    drum(0, 1.45, 0, 1, .12, { round = .06 })
    drum(0, 1.62, 0, .8, .12, { cut = true, melt = .02 })
    drum(0, 1.75, 0, .2, .4, { round = .05 })
clay("#46505e", { gloss = 1, dents = 0 })
    drum(0, .34, 0, 1.98, .06)
    drum(0, 1.51, 0, .78, .05)
clay("#a79d92", { gloss = .2 })                                   -- a fish that used to spit
    ball(0, 2.3, 0, .2, .34, .24)
    ball(0, 2.62, -.14, .26, .1, .08, { turn = { 40, 0, 0 } })
