-- Where people waited for a bus.
thing { cell = .035, triangles = { 900, 300, 110 } }
clay "#3d4257"
    for _, x in ipairs { -.7, .7 } do
        brick(x, .2, 0, .05, .22, .24, { round = .03 })
        brick(x, .62, -.27, .05, .3, .05, { round = .03, turn = { -12, 0, 0 } })
    end
clay("#94704e", { gloss = .2 })
    for i = 0, 2 do brick(0, .45, -.16 + i * .18, .95, .04, .075, { round = .025, melt = 0 }) end
    brick(0, .68, -.27, .95, .075, .045, { round = .025, turn = { -12, 0, 3 } })
    brick(0, .89, -.31, .95, .075, .045, { round = .025, turn = { -12, 0, 0 } })
