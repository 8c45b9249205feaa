-- A chest that somebody has buried in a hurry: a corner of it sticks out, and so does his shovel.
thing { cell = .045, dents = 3, triangles = { 2200, 700, 220 } }
clay("#6d5347")
    ball(0, -.1, 0, 1.05, .36, .95)
    ball(.55, -.05, .35, .42, .27, .38)
    ball(-.6, -.05, -.3, .45, .25, .4)
    ball(-.2, -.05, .62, .4, .22, .34)
clay("#8a6a56")
    ball(.1, .1, -.12, .62, .26, .55)
clay("#3f8f4a", { gloss = .4 })
    brick(-.12, .40, .14, .44, .28, .32, { turn = { 22, 28, 14 }, round = .08 })
clay("#ffd23a", { gloss = .9, glow = .3 })
    brick(-.12, .42, .14, .12, .31, .35, { turn = { 22, 28, 14 }, round = .04 })
clay("#c99a5c", { gloss = .3 })
    tube { .50, .1, -.30, .06,  .78, 1.35, -.52, .055 }
    tube { .62, 1.38, -.66, .06,  .94, 1.34, -.38, .06 }
