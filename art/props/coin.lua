-- Gold to pick up.
thing { cell = .022, dents = 0 }
clay("#ffc62e", { glow = .25, gloss = 1 })
    drum(0, .24, 0, .19, .045, { turn = { 90, 0, 0 }, round = .03 })
clay("#fff0a0", { glow = .5, gloss = 1 })
    star(0, .24, .04, .115, .02, 5)
    star(0, .24, -.04, .115, .02, 5)
