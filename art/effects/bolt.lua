-- Lightning as a child draws it: a zigzag with a white heart, seen from both sides.
thing { cell = .025, dents = 0, triangles = { 360, 200, 100 } }
clay("#3f86ff", { glow = .9 })
    tube({ .1, .75, 0, .02,  -.2, .22, 0, .09,  .16, .2, 0, .09,  -.18, -.26, 0, .08,  .12, -.28, 0, .08,  -.08, -.75, 0, .01 })
clay("#f4fbff", { glow = 1.1 })
    for z = -.06, .06, .12 do
        tube({ .06, .6, z, .015,  -.14, .24, z, .055,  .12, .17, z, .055,  -.13, -.24, z, .05,  .08, -.3, z, .045,  -.05, -.6, z, .01 })
    end
