-- A piece of a broken board.
thing { cell = .03, dents = 1, triangles = { 200, 120, 60 } }
clay("#b5743a", { gloss = .1 })
    brick(0, 0, 0,  .07, .035, .24)
clay "#e0a860"
    brick(0, 0, .235,  .055, .022, .03)
