-- The ground is calm and darker than everything on it; what can be climbed has a bright rim.

-- Starts a tile of 2 by 2 metres whose top lies at .04, so that tiles stand in rows with gaps between them.
function slab()
    thing { cell = .07, dents = 1.6, triangles = { 500, 160, 36 } }
    clay("#676066", { gloss = .12 })
end

-- The same for a street: its tiles touch.
function road()
    thing { cell = .07, dents = 1, triangles = { 500, 160, 60 } }
    clay("#524b57", { gloss = .2 })
        brick(0, -.12, 0, 1.04, .14, 1.04, { round = .06 })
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
    clay("#7f7680", { gloss = .12 })                          -- flags as large as those on the ground
        brick(0, height - .18, 0, width - .12, .12, depth - .12, { round = .05 })
        local across, along = math.max(1, math.floor(width + .3)), math.max(1, math.floor(depth + .3))
        local wide, long = (width - .14) / across, (depth - .14) / along
        for i = 1, across do
            for j = 1, along do
                brick((2 * i - across - 1) * wide, height - .13 + (i + j) % 2 * .015, (2 * j - along - 1) * long,
                      wide - .04, .12, long - .04, { round = .05, melt = 0 })
            end
        end
end

-- A house, 8 metres wide, to be looked at from above and across a fence.
function house(walls, roof)
    local slope = 32
    thing { cell = .12, dents = 3, triangles = { 3000, 1000, 320 } }
    clay(walls, { gloss = .1 })
        brick(0, 2.2, 0, 3.4, 2.6, 2.6, { round = .12 })
        for _, side in ipairs { -1, 1 } do
            brick(side * 3.1, 4.1, 0, 4, 1.5, 4, { cut = true, melt = 0, turn = { 0, 0, -side * slope } })
        end
    clay("#2f3350", { gloss = .9 })
        for _, x in ipairs { -2.2, 2.2 } do brick(x, 1.7, -2.5, .55, .6, .2) end
    clay("#7a4a2c", { gloss = .2 })
        brick(0, .95, -2.5, .55, 1, .22)
        brick(2.2, 1.7, -2.7, .95, .14, .1, { turn = { 0, 0, 24 } })
    clay(roof, { gloss = .2 })
        for _, side in ipairs { -1, 1 } do
            for i = 0, 2 do
                brick(side * (.75 + i * 1.35), 4.45 - i * .84, 0, .95, .2, 3.2, { turn = { 0, 0, -side * (slope - 7) }, melt = 0, round = .1 })
            end
        end
end

-- Four metres of garden fence; `gaps` names boards that are missing, from -4 to 4.
function fence(gaps)
    local missing = {}
    for _, board in ipairs(gaps or {}) do missing[board] = true end
    thing { cell = .05, triangles = { 1400, 420, 150 } }
    clay("#8a6a52", { gloss = .15 })
        brick(0, .38, .06, 2, .06, .045, { round = .02 })
        if not gaps then brick(0, .85, .06, 2, .06, .045, { round = .02 }) end
    clay("#b9a58c", { gloss = .15 })
        for i = -4, 4 do
            local tilt = ((i * 37) % 7 - 3) * 1.6
            if not missing[i] then brick(i * .44, .58, -.02, .15, .6 + .04 * (i % 3), .06, { round = .04, turn = { 0, 0, tilt } }) end
        end
end
