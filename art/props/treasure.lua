-- A chest that somebody has buried in a hurry: most of its lid sticks out, and so does his shovel.
thing { cell = .045, dents = 3, triangles = { 2200, 700, 220 } }
clay("#6d5347")
    ball(0, -.1, 0, .95, .32, .85)
    ball(.5, -.06, .42, .42, .25, .36)
    ball(-.62, -.06, -.2, .42, .24, .4)
clay("#3f8f4a", { gloss = .4 })
    brick(0, .36, 0, .56, .3, .42, { turn = { 14, 24, 10 }, round = .12 })
clay("#ffd23a", { gloss = .9, glow = .3 })
    brick(0, .37, 0, .12, .33, .45, { turn = { 14, 24, 10 }, round = .05 })
    brick(0, .36, 0, .59, .07, .45, { turn = { 14, 24, 10 }, round = .04 })
clay("#e0b070", { gloss = .3 })
    tube { .62, .0, -.42, .075,  1.0, 1.25, -.72, .07 }
    tube { .80, 1.27, -.92, .075,  1.2, 1.25, -.54, .075 }
