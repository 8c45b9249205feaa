-- Hangs at the hero's hip by night. Its glass is wider than its lids, so that it shines upwards, too.
thing { cell = .018, triangles = { 700, 300, 90 } }
clay("#3d4257", { gloss = .4 })
    drum(0, -.19, 0, .12, .03, { round = .02 })
    drum(0, .13, 0, .09, .03, { round = .02 })
    tube { 0, .13, 0, .045,  0, .22, 0, .03 }
    for i = 0, 3 do
        local x, z = math.cos(i * 1.571 + .785), math.sin(i * 1.571 + .785)
        tube { x * .1, -.19, z * .1, .018,  x * .17, -.03, z * .17, .018,  x * .08, .13, z * .08, .018 }
    end
clay("#ffd690", { glow = .5, gloss = .9, dents = 0 })
    ball(0, -.03, 0, .155, .15, .155)
