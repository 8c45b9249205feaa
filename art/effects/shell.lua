-- Thrown out by a gun.
thing { cell = .016, dents = 0 }
clay("#ffcb52", { gloss = 1, glow = .3 })
    drum(0, 0, 0, .035, .08)
