-- What the hero throws, thrusts or sends out. Told once, like the guns.

local Wood, Blade = "#7a4526", "#dfe8f4"

-- Two wide edges on a long handle. It spins flat, so both faces show. Evolved it has drunk.
function axe(evolved)
    thing {}
    clay(Wood, { gloss = .4 })
        tube { 0, 0, -.3, .05,  0, 0, .3, .045,  0, 0, .78, .05 }
    clay(evolved and "#ffb41e" or "#c8452e", { gloss = .5 })
        for i = 0, 2 do ring(0, 0, -.16 + i * .09, .052, .022, { turn = { 90, 0, 0 } }) end
        ball(0, 0, -.34, .075)
        brick(0, 0, .58, .1, .07, .1, { round = .03 })
    clay(evolved and "#e8283a" or Blade, { gloss = .9, glow = evolved and .35 or 0 })
        for side = -1, 1, 2 do
            ball(side * .27, 0, .58, .25, .05, evolved and .4 or .33)
            ball(side * .2, 0, .95, .2, .3, .16, { cut = true, melt = .01 })
            ball(side * .2, 0, .21, .2, .3, .16, { cut = true, melt = .01 })
        end
    clay(evolved and "#ffd0a8" or "#8fb4e8", { gloss = 1, glow = evolved and .6 or .2 })
        for side = -1, 1, 2 do
            tube({ side * .45, 0, .36, .02,  side * .53, 0, .58, .038,  side * .45, 0, .80, .02 })
        end
        if evolved then tube { 0, 0, .66, .06,  0, 0, .96, .01 } end
    point("muzzle", 0, 0, 1)
end

-- Lies flat in the hand and in the air. Evolved it has twice the points.
function shuriken(evolved)
    thing { cell = .02 }
    clay(evolved and "#6a3ad8" or "#5a6488", { gloss = .9 })
        star(0, .02, .3, .42, .035, 4, { turn = { 90, 0, 0 } })
    if evolved then
        clay("#ff7ae8", { gloss = .9, glow = .5 })
            star(0, .02, .3, .38, .028, 4, { turn = { 90, 45, 0 } })
    end
    clay(evolved and "#fff0ff" or "#c8f0ff", { gloss = 1, glow = .35 })
        for i = 0, 3 do
            local x, z = math.sin(i * math.pi / 2), math.cos(i * math.pi / 2)
            tube { x * .24, .02, .3 + z * .24, .048,  x * .42, .02, .3 + z * .42, .012 }
        end
    clay(evolved and "#ffd23c" or "#f0489a", { gloss = .8, glow = .25 })
        ring(0, .02, .3, .1, .04)
    point("muzzle", 0, .02, .75)
end

-- Broad enough to be seen. Evolved it burns.
function sword(evolved)
    thing {}
    clay(Wood, { gloss = .4 })
        pipe(0, 0, -.2, .14, .05)
    clay("#ffc62e", { gloss = .9 })
        tube { -.28, 0, .24, .04,  -.14, 0, .17, .06,  0, 0, .16, .07,  .14, 0, .17, .06,  .28, 0, .24, .04 }
        ball(0, 0, -.24, .08)
    clay(evolved and "#ff5a1c" or "#4a9cf0", { gloss = .9, glow = evolved and .7 or .25 })
        brick(0, 0, .74, .05, .055, .5, { round = .02 })
        ball(0, .06, .17, .06, .045, .06)
        if evolved then
            for i = 0, 2 do
                for side = -1, 1, 2 do
                    tube { side * .08, 0, .42 + i * .26, .05,  side * .2, 0, .5 + i * .26, .04,  side * .25, 0, .68 + i * .26, .008 }
                end
            end
        end
    clay(evolved and "#ffe08a" or Blade, { gloss = 1, glow = evolved and .5 or 0 })
        brick(0, 0, .66, .12, .03, .45, { round = .02 })
        tube({ 0, 0, 1.08, .12,  0, 0, 1.4, .012 }, { flat = { 1, .26, 1 } })
    point("muzzle", 0, 0, 1.42)
end

-- A shield that looks after its owner. Evolved it has teeth.
function guardian(evolved)
    local rim = evolved and "#ffc62e" or "#b8c4d8"
    thing {}
    clay(evolved and "#b8327a" or "#2a9c8c", { gloss = .6 })
        ball(0, .02, .34, .36, .11, .36)
    clay(rim, { gloss = .9 })
        ring(0, .02, .34, .38, .055)
        for i = 0, 7 do
            local x, z = math.sin(i * math.pi / 4), math.cos(i * math.pi / 4)
            if evolved then
                tube { x * .38, .02, .34 + z * .38, .07,  x * .58, .02, .34 + z * .58, .012 }
            elseif i % 2 == 0 then
                ball(x * .4, .03, .34 + z * .4, .075)
            end
        end
    clay("#fff8e0", { gloss = .8, glow = .15, cell = .018 })
        ball(0, .1, .34, .17, .075, .14)
    clay(evolved and "#ffd23c" or "#ff8a1c", { gloss = .9, glow = .4, cell = .016 })
        ball(0, .165, .36, .085, .03, .085)
    clay("#1a1220", { soft = true, cell = .014 })
        ball(0, .19, .365, .035, .02, .055)
    point("muzzle", 0, .05, .8)
end

-- A boxing glove on a spring. Evolved it has space inside.
function fist(evolved)
    thing {}
    clay("#8d98b0", { gloss = .9 })
        pipe(0, 0, -.12, 0, .12)
        for i = 0, 4 do ring(0, 0, .04 + i * .065, .1, .024, { turn = { 90 + 9 * (i % 2 * 2 - 1), 0, 0 } }) end
    clay(evolved and "#ffd23c" or "#fff0d8", { gloss = .6 })
        pipe(0, 0, .34, .46, .17, { round = .05 })
    clay(evolved and "#6a2ae0" or "#e8302e", { gloss = .9, glow = evolved and .25 or 0 })
        ball(0, .02, .72, .3, .27, .31)
        ball(0, .06, .92, .27, .22, .16)
        tube { -.2, .08, .56, .1,  -.31, .1, .74, .11,  -.2, .14, .92, .09 }
        brick(0, -.02, .94, .3, .012, .2, { cut = true, melt = .03 })
    clay(evolved and "#ff9af0" or "#ff8a7a", { gloss = 1, glow = evolved and .7 or .1 })
        star(.06, .29, .72, .13, .03, 5, { turn = { -90, 0, 0 } })
        if evolved then ring(0, .04, .74, .42, .026, { turn = { 14, 0, 10 } }) end
    point("muzzle", 0, .04, 1.1)
end

-- Longer than the hero is tall, with a ribbon that shows where it goes. Evolved it has three tips.
function spear(evolved)
    local bright = evolved and "#b45aff" or "#30d0e8"
    thing {}
    clay(Wood, { gloss = .4 })
        pipe(0, 0, -.62, 1.1, .042)
    clay("#ffc62e", { gloss = .9 })
        pipe(0, 0, 1.04, 1.16, .075)
        ball(0, 0, -.64, .07)
        if evolved then tube { -.2, 0, 1.2, .04,  0, 0, 1.1, .05,  .2, 0, 1.2, .04 } end
    clay(evolved and "#e8d0ff" or Blade, { gloss = 1, glow = evolved and .4 or 0 })
        tube({ 0, 0, 1.16, .06,  0, 0, 1.3, .14,  0, 0, 1.66, .012 }, { flat = { 1, .4, 1 } })
        if evolved then
            for side = -1, 1, 2 do tube({ side * .2, 0, 1.2, .06,  side * .22, 0, 1.3, .07,  side * .2, 0, 1.56, .01 }, { flat = { 1, .5, 1 } }) end
        end
    clay(bright, { gloss = .7, glow = evolved and .6 or .15 })
        for side = -1, 1, 2 do
            tube({ 0, 0, 1.0, .06,  side * .13, .02, .9, .06,  side * .12, 0, .72, .055,  side * .2, .02, .56, .02 }, { flat = { 1, .5, 1 } })
        end
        pipe(0, 0, .92, 1.04, .066)
        pipe(0, 0, -.1, .1, .056)
    point("muzzle", 0, 0, 1.68)
end

-- Moves the finished thing so that it turns around its middle: what is held by its grip can fly.
function thrown(z)
    for _, lump in ipairs(model.lumps) do
        for _, shape in ipairs(lump.shapes) do
            if shape.place then shape.place[3] = shape.place[3] - z end
            for i = 3, #(shape.points or {}), 4 do shape.points[i] = shape.points[i] - z end
        end
    end
    model.points = {}
    model.triangles = { 900, 320, 110 }
end
