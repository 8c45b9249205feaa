-- A small round car that had a bad day.
thing { cell = .05, dents = 2.5, triangles = { 4000, 1200, 560 } }
clay("#a89e90", { gloss = .5 })
    brick(0, .50, 0, .88, .27, 1.80, { round = .22 })
    brick(0, .92, -.20, .68, .30, .74, { round = .20, melt = .12 })
    ball(.45, .86, 1.25, .34, .14, .36, { cut = true, melt = .1 })
    tube({ -.72, .80, .85, .05,  0, .835, .95, .05,  .72, .80, .85, .05 }, { cut = true, melt = .03 })
    brick(0, .80, 1.35, .02, .06, .5, { cut = true, melt = .03 })
    for _, z in ipairs { -1.08, 1.08 } do
        for _, x in ipairs { -.86, .86 } do drum(x, .30, z, .38, .2, { turn = { 0, 0, 90 }, cut = true, melt = .03 }) end
    end
clay("#9a5230", { gloss = .2 })                             -- rust
    ball(-.5, .775, 1.35, .34, .03, .27)
    ball(.35, .775, -1.4, .30, .03, .24)
    ball(.30, 1.22, -.45, .26, .03, .22)
    ball(-.89, .55, -.3, .03, .16, .30)
clay("#303a58", { gloss = 1, dents = 0 })                   -- windows
    brick(0, .98, .47, .56, .05, .26, { round = .05, turn = { 38, 0, 0 } })
    brick(0, 1, -.91, .54, .05, .20, { round = .05, turn = { -42, 0, 0 } })
    brick(0, .98, -.20, .72, .15, .50, { round = .08 })
clay "#35323f"                                              -- three wheels
    for _, place in ipairs { { -.8, 1.08 }, { -.8, -1.08 }, { .8, -1.08 } } do
        drum(place[1], .29, place[2], .30, .13, { turn = { 0, 0, 90 }, round = .08 })
    end
clay("#8d8794", { gloss = .8 })                             -- bumpers
    brick(0, .34, 1.82, .82, .08, .07, { round = .06, turn = { 0, 0, 5 } })
    brick(0, .36, -1.82, .82, .08, .07, { round = .06 })
clay("#fff0b8", { gloss = .9, glow = .3 })                  -- the one headlight left
    ball(-.58, .56, 1.76, .16, .14, .09)
clay "#a04a48"
    ball(.6, .56, -1.78, .12, .1, .07, { both = true })
