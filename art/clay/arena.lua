-- The ground is calm and darker than everything on it; what can be climbed has a bright rim.

-- Starts a tile of 2 by 2 metres whose top lies at .04, so that tiles stand in rows with gaps between them.
function slab()
    thing { cell = .07, dents = 1.6, triangles = { 500, 160, 36 } }
    clay("#6d6871", { gloss = .12 })
end

-- A block to stand on: half width, height, half depth.
function block(width, height, depth)
    thing { cell = .06, dents = 2, triangles = { 1600, 500, 130 } }
    clay("#746c80", { gloss = .15, cell = .07 })
        brick(0, height * .5 - .1, 0, width - .06, height * .5, depth - .06, { round = .08 })
        for i = -1, 1 do
            for _, side in ipairs { -1, 1 } do
                local x, z = i * width * .6, side * (depth - .03)
                tube({ x, .15, z, .05,  x + .02, height * .7, z, .05 }, { cut = true, melt = .05 })
            end
        end
    clay("#d9bd84", { gloss = .2 })
        for _, side in ipairs { -1, 1 } do
            brick(0, height - .06, side * (depth - .10), width + .06, .12, .16, { round = .07, melt = 0 })
            brick(side * (width - .10), height - .06, 0, .16, .12, depth + .06, { round = .07, melt = 0 })
        end
    clay("#837c88", { gloss = .12 })
        brick(0, height - .12, 0, width - .12, .12, depth - .12, { round = .05 })
end
