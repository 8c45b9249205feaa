-- An enemy sent it: a red thorn.
bullet { cell = .025, triangles = { 400, 180, 70 } }
clay("#ff2a3c", { glow = .9 })
    tube { 0, 0, -.5, .01,  0, 0, -.05, .12,  0, 0, .5, .008 }
clay("#ffd0b0", { glow = 1 })
    for side = -1, 1, 2 do tube { side * .05, .03, .06, .05,  side * .24, .03, -.16, .012 } end
