-- Everybody else waits until the sand has run through.
thing { cell = .026, dents = 0, triangles = { 1200, 420, 140 } }
clay("#6a3ad8", { gloss = .9 })
    brick(0, .07, 0, .3, .06, .3, { round = .05 })
    brick(0, .81, 0, .3, .06, .3, { round = .05 })
    for _, x in ipairs { -.23, .23 } do
        for _, z in ipairs { -.23, .23 } do tube { x, .07, z, .035,  x, .81, z, .035 } end
    end
clay("#8ff2ff", { glow = .7, gloss = 1 })
    tube { 0, .2, 0, .19,  0, .44, 0, .05,  0, .68, 0, .19 }
clay("#fff2c0", { glow = .6 })
    drum(0, .87, 0, .17, .035)
clay("#6a3ad8", { gloss = .9, cell = .02 })
    tube { 0, .9, 0, .028,  0, .9, .11, .028 }
    tube { 0, .9, 0, .028,  .09, .9, 0, .028 }
