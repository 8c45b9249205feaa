-- Health to pick up: a white bag with a green cross.
thing { cell = .03, dents = 0 }
clay("#f7fff2", { gloss = .7 })
    brick(0, .36, 0, .30, .26, .15, { round = .10 })
clay("#2fd35f", { glow = .5, gloss = .8 })
    brick(0, .36, 0, .17, .055, .175, { round = .03 })
    brick(0, .36, 0, .055, .17, .175, { round = .03 })
    brick(0, .60, 0, .25, .035, .13, { round = .03 })
clay "#2fa34f"
    ring(0, .66, 0, .1, .035, { turn = { 90, 0, 0 } })
