-- What flies is small, glows, and there may be hundreds of it.

-- Starts a shot that flies along z.
function bullet(options)
    options = options or {}
    options.dents, options.triangles = 0, options.triangles or { 260, 120, 44 }
    options.cell = options.cell or .02
    thing(options)
end

-- A rocket with its tip towards -z: the way it is told to look is the one its flames go.
function missile(body, tip, size)
    bullet { cell = .024, triangles = { 900, 320, 110 } }
    clay(body, { gloss = .7 })
        tube { 0, 0, .34 * size, .10 * size,  0, 0, -.2 * size, .12 * size }
    clay(tip, { gloss = .7, glow = .15 })
        tube { 0, 0, -.2 * size, .128 * size,  0, 0, -.34 * size, .1 * size,  0, 0, -.5 * size, .012 }
        for i = 0, 3 do
            local x, y = math.cos(i * math.pi / 2 + .785), math.sin(i * math.pi / 2 + .785)
            tube({ x * .08 * size, y * .08 * size, .1 * size, .03,  x * .24 * size, y * .24 * size, .4 * size, .035 }, { melt = .02 })
        end
    clay("#ffd23a", { glow = 1.1 })
        tube { 0, 0, .36 * size, .085 * size,  0, 0, .5 * size, .07 * size,  0, 0, .82 * size, .005 }
end

-- A ball that burns, with tongues that trail behind.
function fireball(outer, inner, size)
    local s = size or 1
    bullet { cell = .03 * s, triangles = { 700, 260, 90 } }
    clay(outer, { glow = 1 })
        ball(0, 0, 0, .25 * s)
        for i = 0, 4 do
            local x, y = math.cos(i * 1.257) * s, math.sin(i * 1.257) * s
            tube { x * .14, y * .14, 0, .12 * s,  x * .2, y * .2, -.22 * s, .08 * s,  x * .12, y * .12, (-.5 - .08 * (i % 2)) * s, .008 }
        end
    clay(inner, { glow = 1.1 })
        ball(0, .05 * s, .07 * s, .22 * s)
        ball(0, .13 * s, -.12 * s, .11 * s, .1 * s, .16 * s)
end
