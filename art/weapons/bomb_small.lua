-- Waits a moment, then doesn't.
thing { cell = .022, triangles = { 500, 200, 70 } }
clay("#3a3f58", { gloss = 1 })
    ball(0, 0, 0, .2)
clay("#ffc62e", { gloss = .9 })
    drum(0, .19, 0, .07, .045)
clay("#ff5a1c", { glow = 1.1 })
    ball(0, .29, 0, .07)
