-- A golden flame with wings: for a while the hero burns everything. Orange is the colour of his hair alone.
thing { cell = .028, dents = 0, triangles = { 1400, 480, 160 } }
clay("#ffb41e", { glow = .7 })
    tube { 0, .26, 0, .2,  0, .48, 0, .21,  .05, .74, 0, .11,  -.02, 1, 0, .012 }
    tube { .14, .4, 0, .12,  .24, .66, 0, .012 }
    tube { -.14, .4, 0, .12,  -.25, .7, 0, .012 }
clay("#fff2b0", { glow = 1 })
    for side = -1, 1, 2 do tube { 0, .26, side * .1, .13,  0, .46, side * .11, .13,  .02, .7, side * .06, .012 } end
clay("#fff4dc", { gloss = .9, glow = .25 })
    for side = -1, 1, 2 do
        for i = 0, 2 do tube { side * .18, .36 - i * .07, 0, .07,  side * (.48 - i * .07), .56 - i * .16, 0, .07,  side * (.74 - i * .14), .72 - i * .2, 0, .014 } end
    end
clay("#ffc62e", { gloss = 1 })
    ring(0, .12, 0, .24, .06)
