-- Chests, closed or open: { wood, metal, jewel, open, horns }.
function chest(look)
    local tilt = look.open and -74 or 0
    local angle = math.rad(tilt)
    -- the place of something on the lid, told by its height and depth from the hinge at the back
    local function onLid(y, z) return .46 + y * math.cos(angle) - z * math.sin(angle), -.34 + y * math.sin(angle) + z * math.cos(angle) end
    -- half a barrel, pressed first: what is cut from it must not take anything from the box below
    local function barrel(x, radius, halfWidth)
        local y, z = onLid(0, .34)
        drum(x, y, z, radius, halfWidth, { turn = { tilt, 0, 90 }, round = .04 })
        y, z = onLid(-.4, .34)
        brick(x, y, z, halfWidth + .1, .4, .5, { cut = true, melt = 0, turn = { tilt, 0, 0 } })
    end
    thing { cell = .035, triangles = { 2200, 700, 220 } }
    clay(look.wood, { gloss = .4 })
        barrel(0, .34, .5)
        brick(0, .23, 0, .5, .23, .34, { round = .05, melt = 0 })
    clay(look.metal, { gloss = .9 })
        for _, x in ipairs { -.46, .46 } do barrel(x, .37, .075) end
        for _, x in ipairs { -.46, .46 } do brick(x, .23, 0, .075, .24, .37, { round = .03, melt = 0 }) end
        brick(0, .43, .34, .5, .045, .04, { round = .02 })
        if look.horns then
            for side = -1, 1, 2 do
                local y, z = onLid(.3, .34)
                local tipY, tipZ = onLid(.72, .34)
                tube { side * .4, y, z, .1,  side * .62, (y + tipY) / 2, (z + tipZ) / 2, .075,  side * .58, tipY, tipZ, .012 }
            end
        end
    if look.open then
        clay("#ffe07a", { glow = .9, gloss = 1 })
            ball(0, .42, 0, .42, .16, .27)
            for i = 0, 6 do drum(-.3 + .1 * i, .54 + .03 * (i % 3), .12 - .11 * (i % 3), .09, .03, { turn = { 30 * i, 40 * i, 20 } }) end
        clay("#2a1a34", { soft = true })
            local y, z = onLid(.02, .34)
            brick(0, y, z, .38, .04, .27, { turn = { tilt, 0, 0 } })
    end
    clay(look.jewel, { gloss = 1, glow = .6 })
        local y, z = onLid(.02, .70)
        ball(0, y, z, .11, .12, .07)
        y, z = onLid(.35, .34)
        star(0, y, z, .18, .05, 5, { turn = { -90 + tilt, 0, 0 } })
end
