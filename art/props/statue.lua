-- The town's founder. He has seen better days and fewer pigeons.
thing { cell = .05, dents = 2, triangles = { 2400, 800, 260 } }
clay("#968887", { gloss = .15 })
    brick(0, .12, 0, 1, .14, 1, { round = .05 })
    brick(0, .5, 0, .62, .42, .62, { round = .06 })
clay("#d9bd84", { gloss = .2 })
    brick(0, .94, 0, .74, .08, .74, { round = .05 })
clay("#7d6248", { gloss = .7 })
    for side = -1, 1, 2 do tube { side * .17, 1, 0, .13,  side * .12, 1.5, 0, .13 } end
    tube { 0, 1.5, 0, .27,  0, 2, 0, .3 }
    tube { .28, 2.1, 0, .11,  .6, 2.3, .1, .1,  .85, 2.7, .2, .09 }
    tube { -.28, 2.1, 0, .11,  -.5, 1.75, .1, .1,  -.3, 1.55, .25, .09 }
    ball(0, 2.45, .02, .28, .3, .28)
    drum(0, 2.68, 0, .42, .035)
    drum(0, 2.84, 0, .26, .15, { round = .05 })
clay("#e8e4ea", { gloss = .3 })
    ball(.06, 3.08, 0, .13, .11, .18)
    ball(.06, 3.2, .14, .085)
clay("#e0902c", { cell = .03 })
    tube { .06, 3.2, .21, .035,  .06, 3.18, .31, .01 }
