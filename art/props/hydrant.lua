-- Still has water, so it is worth more than most here.
thing { cell = .03, triangles = { 900, 300, 110 } }
clay("#8c5250", { gloss = .5 })
    drum(0, .06, 0, .24, .06)
    drum(0, .34, 0, .16, .32, { round = .05 })
    ball(0, .68, 0, .19, .17, .19)
    tube({ -.29, .46, 0, .085,  .29, .46, 0, .085 })
    tube({ 0, .44, 0, .1,  0, .44, .25, .1 })
clay("#e8d9a8", { gloss = .6 })
    drum(0, .86, 0, .07, .05)
    drum(-.3, .46, 0, .11, .035, { turn = { 0, 0, 90 } })
    drum(.3, .46, 0, .11, .035, { turn = { 0, 0, 90 } })
    drum(0, .44, .26, .125, .035, { turn = { 90, 0, 0 } })
