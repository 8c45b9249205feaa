-- Sold ice cream until everybody wanted something else.
thing { cell = .055, dents = 2, triangles = { 4000, 1300, 420 } }
clay("#b9ae9c", { gloss = .5 })
    brick(0, 1.12, -.45, 1, .85, 1.75, { round = .2 })
    brick(0, .72, 1.55, .95, .46, .62, { round = .2, melt = .15 })
    brick(1, 1.35, -.4, .2, .38, .8, { cut = true, melt = .02 })
clay("#c9708a", { gloss = .5 })
    brick(0, .62, -.45, 1.03, .1, 1.78, { round = .06 })
    brick(0, 1.95, -.45, .86, .08, 1.6, { round = .06 })
    for i = 0, 3 do brick(1.2, 1.78, -1.05 + i * .44, .3, .05, .11, { turn = { 0, 0, -24 }, round = .03, melt = 0 }) end
clay("#e6dcc8", { gloss = .3 })
    for i = 0, 2 do brick(1.2, 1.78, -.83 + i * .44, .29, .045, .11, { turn = { 0, 0, -24 }, round = .03, melt = 0 }) end
clay("#303a58", { gloss = 1, dents = 0 })
    brick(0, 1.42, 1.24, .78, .3, .1, { round = .05, turn = { -18, 0, 0 } })
    brick(.84, 1.35, -.4, .05, .34, .76)
clay "#35323f"
    for _, z in ipairs { -1.4, 1.4 } do
        for _, x in ipairs { -.88, .88 } do drum(x, .32, z, .33, .14, { turn = { 0, 0, 90 }, round = .08 }) end
    end
clay("#b08a5c", { gloss = .3 })                             -- what the roof is for
    tube { 0, 2, -.5, .06,  0, 2.45, -.4, .26,  .1, 2.85, -.3, .42 }
clay("#e89ab0", { gloss = .8 })
    ball(.14, 3.05, -.26, .5, .42, .5)
    tube { .5, 2.9, -.1, .14,  .58, 2.6, -.05, .1 }
clay("#efe4cc", { gloss = .8 })
    ball(.2, 3.42, -.22, .36, .34, .36)
clay("#a8505a", { gloss = 1 })
    ball(.24, 3.8, -.2, .14)
