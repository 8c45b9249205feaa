thing { cell = .022, dents = 0 }
clay("#2fb4ff", { glow = .55, gloss = 1 })   ball(0, .2, 0, .125)
clay("#d6f6ff", { glow = .8, gloss = 1 })    ball(-.035, .265, .03, .062, .05, .062)
