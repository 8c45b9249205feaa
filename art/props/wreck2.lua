-- A pickup that is still loaded.
thing { cell = .05, dents = 2.5, triangles = { 4000, 1200, 460 } }
clay("#5f8290", { gloss = .5 })
    brick(0, .52, 0, .9, .26, 1.95, { round = .16 })
    brick(0, .96, .42, .76, .34, .52, { round = .18, melt = .12 })
    brick(0, .86, -1.06, .72, .26, .78, { cut = true, melt = .03 })
    brick(0, .72, -1.06, .86, .12, .9, { round = .06 })
    brick(0, .92, -1.06, .74, .3, .78, { cut = true, melt = .02 })
    for _, z in ipairs { -1.15, 1.2 } do
        for _, x in ipairs { -.88, .88 } do drum(x, .30, z, .38, .2, { turn = { 0, 0, 90 }, cut = true, melt = .03 }) end
    end
clay("#9a5230", { gloss = .2 })
    ball(.4, .775, 1.45, .36, .04, .28)
    ball(-.3, 1.29, .4, .3, .04, .24)
clay("#303a58", { gloss = 1, dents = 0 })
    brick(0, 1, .95, .6, .05, .24, { round = .05, turn = { 46, 0, 0 } })
    brick(0, 1.02, .42, .8, .14, .34, { round = .08 })
clay "#35323f"
    for _, place in ipairs { { -.82, 1.2 }, { -.82, -1.15 }, { .82, 1.2 } } do
        drum(place[1], .29, place[2], .30, .13, { turn = { 0, 0, 90 }, round = .08 })
    end
    ring(.2, .82, -1.3, .27, .11, { turn = { 10, 0, 6 } })
clay("#a8703c", { gloss = .2 })
    brick(-.3, .9, -.75, .26, .22, .24, { turn = { 4, 24, 0 } })
    brick(-.34, .86, -1.42, .2, .17, .2, { turn = { 0, -14, 8 } })
clay("#8d8794", { gloss = .8 })
    brick(0, .36, 1.97, .84, .09, .07, { round = .06, turn = { 0, 0, -4 } })
clay("#fff0b8", { gloss = .9, glow = .3 })
    ball(.58, .58, 1.92, .15, .13, .08)
