-- Goes through everything, and it shows.
bullet { cell = .03, triangles = { 500, 200, 70 } }
clay("#ff5a2c", { glow = 1 })
    tube { 0, 0, -1.1, .015,  0, 0, -.1, .2,  0, 0, .1, .2 }
    for side = -1, 1, 2 do tube { side * .12, 0, .06, .08,  side * .32, 0, -.2, .06,  side * .36, 0, -.62, .01 } end
clay("#fff0b0", { glow = 1.2 })
    tube { 0, .07, -.4, .03,  0, .09, .08, .15,  0, .04, .34, .03 }
