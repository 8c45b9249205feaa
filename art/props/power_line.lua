-- The storm took the mast, but not the current: two cables dance over a puddle.
thing { cell = .035, triangles = { 1400, 420, 120 } }
clay("#5c4636", { dents = 1.5 })                            -- the stump, and what lies beside it
    tube { 0, 0, 0, .15,  .04, .9, .02, .14,  .10, 1.5, .05, .13 }
    tube { .20, 1.44, .08, .05,  .16, 1.72, .10, .012 }
    tube { .04, 1.46, .02, .06,  .02, 1.80, .02, .012 }
clay("#d8a23c", { gloss = .5 })                             -- a box with a warning that nobody reads
    brick(.08, .98, .20, .17, .22, .09, { round = .03, turn = { 0, 8, -4 } })
clay("#3a3048", { gloss = .6 })
    tube { .08, .80, .26, .035,  .30, .34, .50, .035,  .55, .07, .30, .035,  .85, .06, .55, .035,  .98, .34, .62, .035 }
    tube { .02, .80, .24, .035,  -.30, .30, .42, .035,  -.62, .06, .15, .035,  -.80, .07, -.30, .035,  -.95, .30, -.42, .035 }
clay("#cfe4ff", { glow = .9, cell = .02 })
    ball(1.0, .40, .63, .055)
    ball(-.98, .36, -.44, .055)
