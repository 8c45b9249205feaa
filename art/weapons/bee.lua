-- Angry, and not alone.
thing { cell = .018, triangles = { 700, 260, 90 } }
clay("#ffc62e", { gloss = .6 })
    ball(0, 0, 0, .15, .14, .21)
clay "#2c2438"
    ring(0, 0, .04, .142, .026, { turn = { 90, 0, 0 } })
    ring(0, 0, -.09, .13, .026, { turn = { 90, 0, 0 } })
    tube { 0, 0, -.2, .035,  0, 0, -.32, .006 }
    ball(.06, .05, .18, .035)
    ball(-.06, .05, .18, .035)
clay("#e8f8ff", { gloss = 1, glow = .3 })
    for side = -1, 1, 2 do ball(side * .2, .14, -.04, .17, .025, .09, { turn = { 0, side * 24, side * 20 } }) end
