-- What comes out of the ground first: somebody is about to follow.
thing { cell = .03, dents = 1, triangles = { 900, 360, 150 } }
clay("#8ab04a", { gloss = .2 })
    tube({ 0, -.2, 0, .15,  0, .25, 0, .12,  0, .48, .02, .13 })
    ball(0, .64, .03, .24, .19, .12)
    for i = -1, 2 do tube({ (i - .5) * .13, .74, .05, .068,  (i - .5) * .22, .98, .05, .062,  (i - .5) * .23, 1.04, .20, .05 }) end
    tube({ .18, .56, .06, .075,  .38, .72, .14, .055 })
