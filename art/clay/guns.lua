-- What the hero shoots with. Each gun is told once; its recipe and the evolved one choose. From above a gun has an
-- outline of its own and one bright part.

local Steel, DarkSteel, Wood, Hole = "#434a63", "#2f3448", "#7a4526", "#12121c"

-- A tube that lies along the shot.
function pipe(x, y, from, to, radius, options)
    options = options or {}
    options.turn = { 90, 0, 0 }
    drum(x, y, (from + to) / 2, radius, (to - from) / 2, options)
end

local function mouth(x, y, z, radius)
    clay(Hole, { soft = true })
        pipe(x, y, z - .04, z + .012, radius)
end

-- Short and honest. Evolved it has two barrels and a charge that shows.
function pistol(evolved)
    local bright = evolved and "#ff4a3a" or "#ffc62e"
    local reach = evolved and .86 or .78
    thing {}
    clay(evolved and DarkSteel or Steel, { gloss = .7 })
        brick(0, .03, .18, .1, .07, .36, { round = .03 })
        brick(0, -.13, -.05, .068, .17, .09, { turn = { 12, 0, 0 }, round = .04 })
        ring(0, -.06, .15, .07, .02, { turn = { 0, 0, 90 } })
        for _, x in ipairs(evolved and { -.08, .08 } or { 0 }) do
            pipe(x, .12, .4, reach, .072)
            pipe(x, .12, reach - .12, reach, .092)
        end
        brick(0, .22, -.14, .035, .05, .05, { turn = { -20, 0, 0 } })
    clay(bright, { gloss = .8, glow = evolved and .35 or .2 })
        brick(0, .15, .16, .125, .07, .33, { round = .045 })
    clay("#e8ecf4", { gloss = .9 })
        for i = 0, 2 do brick(0, .175, -.1 + i * .07, .132, .052, .016, { round = .01 }) end
        brick(0, .24, .42, .024, .03, .035)
    for _, x in ipairs(evolved and { -.08, .08 } or { 0 }) do mouth(x, .12, reach, .055) end
    point("muzzle", 0, .12, reach + .05)
end

-- A thin barrel and a magazine that sticks out to the side. Evolved it is fed from both.
function smg(evolved)
    local bright = evolved and "#5affc0" or "#22c4a4"
    thing {}
    clay(evolved and DarkSteel or Steel, { gloss = .6 })
        brick(0, .08, .16, .085, .09, .34, { round = .04 })
        brick(0, -.1, -.02, .06, .15, .07, { round = .03 })
        pipe(0, .08, .45, .95, .05)
        pipe(0, .08, .86, .97, .07)
        brick(0, .08, -.32, .04, .05, .2, { round = .03 })
        brick(0, .06, -.5, .07, .12, .04, { round = .03 })
    clay(bright, { gloss = .7, glow = evolved and .5 or .1 })
        for side = evolved and -1 or 1, 1, 2 do
            brick(-side * .27, .08, .27, .21, .055, .075, { turn = { 0, side * 12, 0 }, round = .025 })
        end
        brick(0, .18, .12, .045, .03, .22, { round = .02 })
    clay("#e8ecf4", { gloss = .9 })
        for i = 0, 2 do ring(0, .08, .56 + i * .1, .058, .018, { turn = { 90, 0, 0 } }) end
    mouth(0, .08, .97, .04)
    point("muzzle", 0, .08, 1.02)
end

-- Two wide barrels over a wooden stock, with spare shells on top. Evolved it has four.
function shotgun(evolved)
    thing {}
    clay(Wood, { gloss = .5 })
        tube { 0, -.02, -.08, .09,  0, -.07, -.34, .105,  0, -.1, -.48, .12 }
        brick(0, .02, .5, .13, .07, .17, { round = .05 })
        brick(0, -.08, 0, .055, .12, .065, { round = .04 })
    clay(evolved and "#55416e" or Steel, { gloss = .7 })
        brick(0, .08, .1, .14, .1, .2, { round = .04 })
        for _, x in ipairs { -.088, .088 } do
            pipe(x, .1, .2, 1.02, .082)
            if evolved then pipe(x, .25, .2, .94, .075) end
        end
    clay("#ffd25a", { gloss = .9 })
        brick(0, .1, .9, .19, .035, .035, { round = .02 })
        brick(0, .1, .34, .185, .06, .03, { round = .02 })
    clay(evolved and "#ff7a1c" or "#e8483a", { gloss = .7, glow = evolved and .5 or .1 })
        for i = -1, 1 do
            local y = evolved and .34 or .22
            pipe(i * .085, y, -.02, .15, .038)
        end
    for _, x in ipairs { -.088, .088 } do
        mouth(x, .1, 1.02, .058)
        if evolved then mouth(x, .25, .94, .052) end
    end
    point("muzzle", 0, evolved and .17 or .1, 1.07)
end

-- A toy from a better future: rings around something that shines. Evolved it is all gold.
function blaster(evolved)
    local bright = evolved and "#4affd8" or "#37e0ff"
    thing {}
    clay(evolved and "#ffb41e" or "#f07a1c", { gloss = .9 })
        ball(0, .1, .1, .17, .16, .27)
        brick(0, -.1, -.04, .06, .15, .075, { turn = { 14, 0, 0 }, round = .04 })
        tube { 0, .16, -.08, .06,  0, .27, -.24, .02 }
        pipe(0, .1, .84, .90, .1)
        if evolved then
            for side = -1, 1, 2 do tube { side * .12, .12, 0, .06,  side * .3, .16, -.14, .045,  side * .42, .2, -.36, .01 } end
        end
    clay("#f4f0e6", { gloss = .9 })
        ring(0, .1, .38, .15, .035, { turn = { 90, 0, 0 } })
        ring(0, .1, .54, .125, .032, { turn = { 90, 0, 0 } })
        ring(0, .1, .69, .10, .03, { turn = { 90, 0, 0 } })
    clay(bright, { gloss = 1, glow = .8 })
        pipe(0, .1, .3, .85, .062)
        ball(0, .235, .1, .075, .06, .12)
        ball(0, .1, .94, .066)
    point("muzzle", 0, .1, 1.02)
end

-- A pipe that is too large, and what looks out of it. Evolved it holds three.
function launcher(evolved)
    thing {}
    clay(evolved and "#3a4a58" or "#58683e", { gloss = .4 })
        pipe(0, .14, -.5, .72, evolved and .17 or .15, { round = .03 })
        if evolved then
            for side = -1, 1, 2 do pipe(side * .27, .12, -.2, .62, .125, { round = .03 }) end
        end
        brick(0, -.06, 0, .055, .15, .065, { round = .03 })
        brick(0, -.04, .34, .05, .12, .055, { round = .03 })
    clay("#ffd25a", { gloss = .7 })
        pipe(0, .14, .64, .74, evolved and .2 or .185)
        pipe(0, .14, -.56, -.44, evolved and .21 or .195)
        pipe(0, .14, .08, .14, evolved and .185 or .165)
    clay(evolved and "#ff8a1c" or "#e8402e", { gloss = .8, glow = evolved and .35 or .1 })
        tube { 0, .14, .7, .125,  0, .14, .84, .11,  0, .14, 1.02, .012 }
        if evolved then
            for side = -1, 1, 2 do tube { side * .27, .12, .6, .10,  side * .27, .12, .7, .085,  side * .27, .12, .84, .01 } end
        end
    clay("#f4f0e6", { gloss = .8 })
        pipe(0, .14, .72, .8, .128)
    point("muzzle", 0, .14, 1.05)
end

-- Nothing else is that wide. Evolved it bends twice and shoots light.
function crossbow(evolved)
    local feathers = evolved and "#ffe04a" or "#6fdc3c"
    thing { cell = .022 }
    clay(Wood, { gloss = .5 })
        brick(0, .02, .22, .055, .055, .5, { round = .03 })
        brick(0, -.1, -.06, .05, .13, .06, { round = .03 })
        tube { 0, 0, -.2, .06,  0, -.04, -.42, .09 }
    clay(evolved and "#e8a21c" or "#a8652e", { gloss = .6 })
        tube { -.62, .06, .38, .03,  -.36, .06, .62, .05,  0, .06, .7, .062,  .36, .06, .62, .05,  .62, .06, .38, .03 }
        if evolved then
            tube { -.46, .06, .12, .026,  -.26, .06, .32, .042,  0, .06, .4, .052,  .26, .06, .32, .042,  .46, .06, .12, .026 }
        end
    clay("#f4f0e6", { gloss = .4, cell = .014 })
        tube { -.61, .07, .39, .016,  0, .085, .06, .018,  .61, .07, .39, .016 }
    clay(feathers, { gloss = .6, glow = evolved and .6 or .2 })
        brick(0, .12, .1, .075, .02, .1, { round = .015 })
        brick(0, .16, .1, .018, .06, .1, { round = .015 })
        if evolved then pipe(0, .11, .1, .84, .026) end
        tube { 0, .11, .84, .06,  0, .11, 1.0, .006 }
    if not evolved then
        clay "#e0c08a"
            pipe(0, .11, .1, .86, .022)
    end
    point("muzzle", 0, .11, 1.02)
end

-- A fork that holds on to a storm. Evolved it holds a whole one.
function lightning(evolved)
    local bolt = evolved and "#d8a0ff" or "#ffee4a"
    thing {}
    clay(evolved and "#4a3a78" or "#36508a", { gloss = .7 })
        pipe(0, 0, -.3, .42, .055)
        ball(0, 0, -.34, .085)
        for side = -1, 1, 2 do
            tube { 0, 0, .38, .06,  side * .2, 0, .52, .055,  side * .23, 0, .78, .05,  side * .13, 0, .98, .02 }
            if evolved then tube { 0, 0, .2, .05,  side * .3, 0, .3, .045,  side * .38, 0, .52, .015 } end
        end
    clay("#ffb43a", { gloss = .9 })
        for i = 0, 3 do ring(0, 0, .06 + i * .09, .075, .026, { turn = { 90, 0, 0 } }) end
    clay(bolt, { gloss = .6, glow = 1 })
        tube({ .02, 0, .44, .03,  -.08, .02, .58, .042,  .08, .02, .70, .042,  -.06, .02, .84, .04,  .02, .02, 1.08, .01 }, { melt = 0 })
        ball(0, .01, .64, evolved and .11 or .075)
    point("muzzle", 0, 0, 1.08)
end

-- An iron stove with a mouth; it is cooking. Evolved it burns blue.
function infernocannon(evolved)
    local fire, hot = evolved and "#2a8cff" or "#ff6a10", evolved and "#b8ecff" or "#ffd84a"
    thing {}
    clay("#3c3440", { gloss = .5 })
        ball(0, .14, .14, .25, .23, .3)
        pipe(0, .14, .3, .74, .17, { round = .03 })
        brick(0, -.14, -.02, .06, .13, .07, { round = .03 })
        if evolved then
            for side = -1, 1, 2 do tube { side * .18, .22, .1, .07,  side * .36, .3, .0, .06,  side * .42, .42, .2, .012 } end
        end
    clay("#8a4a2c", { gloss = .7 })
        pipe(0, .14, .70, .82, .225, { round = .03 })
        ring(0, .14, .16, .25, .03, { turn = { 90, 0, 0 } })
        tube { 0, .3, -.06, .06,  0, .46, -.12, .065 }
    clay(fire, { glow = .9, gloss = .3 })
        pipe(0, .14, .7, .84, .17)
        for i = -1, 1 do brick(i * .11, .35 - math.abs(i) * .04, .13, .036, .04, .15, { turn = { 0, 0, -i * 24 }, round = .03 }) end
        ball(0, .5, -.12, .05)
    clay(hot, { glow = 1, gloss = .3 })
        pipe(0, .14, .7, .86, .1)
    point("muzzle", 0, .14, .92)
end
