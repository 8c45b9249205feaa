-- Draws everything in. It lies back, so that it is a magnet from all sides.
thing { cell = .028, dents = 0 }
clay("#e9364a", { gloss = .9 })
    tube { -.24, .24, -.16, .1,  -.25, .3, .06, .1,  -.16, .36, .25, .1,  0, .38, .32, .1,  .16, .36, .25, .1,  .25, .3, .06, .1,  .24, .24, -.16, .1 }
clay("#f4f4ff", { gloss = .9, glow = .3 })
    tube { -.24, .24, -.16, .115,  -.235, .2, -.3, .115 }
    tube { .24, .24, -.16, .115,  .235, .2, -.3, .115 }
clay("#7fe3ff", { glow = .9, cell = .018 })
    for side = -1, 1, 2 do
        tube({ side * .1, .2, -.28, .02,  side * .03, .2, -.34, .026,  side * .12, .2, -.39, .026,  side * .05, .2, -.46, .01 }, { melt = 0 })
    end
