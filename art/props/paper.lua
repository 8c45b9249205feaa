-- Yesterday's news.
thing { cell = .03, dents = 0, triangles = { 200, 60, 28 } }
clay("#cfc7b6", { gloss = .1 })
    brick(0, .025, 0, .2, .024, .27, { round = .02, turn = { 0, 20, 5 } })
clay("#8a8494", { gloss = .1 })
    brick(.01, .04, -.12, .13, .022, .04, { round = .01, turn = { 0, 20, 5 } })
