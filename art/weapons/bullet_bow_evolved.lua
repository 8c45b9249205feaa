-- An arrow of light with golden feathers.
bullet { triangles = { 500, 200, 80 } }
clay("#ffd23a", { glow = 1 })
    tube { 0, 0, -.5, .034,  0, 0, .42, .034 }
    for i = 0, 1 do
        brick(0, 0, -.42 + i * .16, .14 - i * .03, .018, .08, { round = .015 })
        brick(0, 0, -.42 + i * .16, .018, .14 - i * .03, .08, { round = .015 })
    end
clay("#fffbe0", { glow = 1.2 })
    tube { 0, 0, .3, .03,  0, 0, .4, .12,  0, 0, .72, .006 }
