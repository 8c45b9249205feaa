-- An arrow with loud feathers.
bullet { triangles = { 400, 170, 70 } }
clay "#c89a5a"
    tube { 0, 0, -.5, .026,  0, 0, .42, .026 }
clay("#6fdc3c", { glow = .5 })
    brick(0, 0, -.44, .1, .018, .12, { round = .015 })
    brick(0, 0, -.44, .018, .1, .12, { round = .015 })
clay("#f0fff0", { glow = .4, gloss = 1 })
    tube { 0, 0, .38, .07,  0, 0, .6, .006 }
