-- What acid leaves on the ground.
thing { cell = .04, dents = 0 }
clay("#b4e62a", { glow = .7, gloss = 1 })
    ball(0, 0, 0, .6, .05, .5)
    ball(.5, 0, .2, .25, .04, .2)
    ball(-.3, 0, .45, .22, .04, .2)
    ball(-.62, 0, -.2, .12, .04, .12)
    ball(.2, .03, -.1, .09, .07, .09)
