-- Careful, please.
thing { cell = .025, triangles = { 500, 160, 64 } }
clay("#a8644c", { gloss = .4 })
    brick(0, .03, 0, .21, .035, .21)
    tube { 0, .05, 0, .155,  0, .52, 0, .05 }
clay("#efe6d6", { gloss = .4 })
    tube { 0, .22, 0, .13,  0, .33, 0, .105 }
