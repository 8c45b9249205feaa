-- One that the wind has torn off; takes its colour from whoever throws it.
thing { cell = .018, dents = 0, triangles = { 120, 60, 24 } }
clay("#ffffff", { gloss = .2 })
    ball(0, 0, 0, .075, .022, .12)
    ball(0, .012, .10, .04, .02, .07, { turn = { -18, 0, 0 } })
    tube { 0, 0, -.10, .018,  0, .03, -.19, .012 }
