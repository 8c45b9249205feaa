-- Dust under quick feet.
thing { cell = .035, dents = 2 }
clay("#a89c9c", { gloss = .05 })
    ball(0, .1, 0, .22)
    ball(.18, .06, .08, .15)
    ball(-.16, .05, .06, .16)
    ball(.02, .05, -.18, .14)
