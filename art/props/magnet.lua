-- Draws everything in.
thing { cell = .025, dents = 0 }
clay("#e9364a", { gloss = .9 })
    tube({ -.2, .30, 0, .085, -.21, .50, 0, .085, 0, .70, 0, .085, .21, .50, 0, .085, .2, .30, 0, .085 })
clay("#f4f4ff", { gloss = .9, glow = .2 })
    drum(-.2, .24, 0, .095, .07)
    drum(.2, .24, 0, .095, .07)
