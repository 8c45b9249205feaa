-- The words in which everything of clay is told. x right, y up, z ahead, in metres; places are measured from the
-- bone's joint. A bone named without its side means both, and is told for the right one (x above 0).
-- Things without bones leave the bone's name out.

local usual   -- what all lumps of the model share unless they say otherwise
local lump    -- the one that takes the next shapes

-- Starts a figure with bones (see skeletons.lua). Options: clips, triangles, and whatever `clay` knows, for all lumps.
function figure(skeleton, options)
    usual = options or {}
    model = { where = here(), bones = skeleton.bones, points = skeleton.points, lumps = {},
              clips = usual.clips or { skeleton.kind }, triangles = usual.triangles }
end

-- Starts a thing that doesn't bend: a weapon, a prop, an effect.
function thing(options)
    usual = options or {}
    model = { where = here(), points = {}, lumps = {}, triangles = usual.triangles }
end

-- Takes clay of a colour. Shapes of one lump melt together, lumps are pressed against each other.
--   cell   finest detail that survives (.026); at most 0.8 of the smallest half size
--   melt   how softly shapes join (.035)          dents  thumb marks (1)
--   gloss  0 dry, 1 wet (.25)                     glow   0 clay, 1 a lamp
--   soft   casts no shade: eyes, brows, mouths
--   near   left out of the coarsest level: teeth, nails
--   far    only there: one plain body in place of many small lumps, each of them `near`
function clay(colour, options)
    lump = { where = here(), colour = colour, shapes = {} }
    for _, from in ipairs { usual, options or {} } do
        for _, name in ipairs { "cell", "melt", "dents", "gloss", "glow", "soft", "near", "far" } do
            if from[name] ~= nil then lump[name] = from[name] end
        end
    end
    model.lumps[#model.lumps + 1] = lump
end

-- Options of every shape:
--   turn   {x, y, z} in degrees                   flat   {x, y, z}: squeezes the finished shape
--   cut    takes clay away                        melt   as for the lump, for this shape
--   both   once more on the other side, on bones of the middle
--   paint  only colours what it covers, with a soft `edge`; fades when seen from afar
local function press(shape, options)
    assert(lump, "take some clay first")
    shape.where = here()
    shape.melt = lump.melt
    for name, value in pairs(options or {}) do shape[name] = value end
    lump.shapes[#lump.shapes + 1] = shape
end

-- Half sizes; one radius for a round ball.
function ball(bone, x, y, z, rx, ry, rz, options)
    if type(bone) == "number" then return ball("root", bone, x, y, z, rx, ry, rz) end
    if type(ry) ~= "number" then rx, ry, rz, options = rx, rx, rx, ry end
    press({ form = "ball", bone = bone, place = { x, y, z }, size = { rx, ry, rz } }, options)
end

-- Half sizes; `round` for the edges.
function brick(bone, x, y, z, width, height, depth, options)
    if type(bone) == "number" then return brick("root", bone, x, y, z, width, height, depth) end
    press({ form = "brick", bone = bone, place = { x, y, z }, size = { width, height, depth }, round = .03 }, options)
end

-- Runs smoothly through points: { x, y, z, radius,  x, y, z, radius, ... }
function tube(bone, points, options)
    if type(bone) == "table" then return tube("root", bone, points) end
    press({ form = "tube", bone = bone, points = points }, options)
end

-- Runs along the whole bone, from one radius to the other.
function limb(bone, from, to, options)
    press({ form = "tube", bone = bone, limb = { from, to } }, options)
end

-- Stands upright: radius, half height.
function drum(bone, x, y, z, radius, height, options)
    if type(bone) == "number" then return drum("root", bone, x, y, z, radius, height) end
    press({ form = "drum", bone = bone, place = { x, y, z }, size = { radius, height, 1 }, round = .02 }, options)
end

-- Lies flat: radius, half thickness.
function ring(bone, x, y, z, radius, thickness, options)
    if type(bone) == "number" then return ring("root", bone, x, y, z, radius, thickness) end
    press({ form = "ring", bone = bone, place = { x, y, z }, size = { radius, 1, 1 }, round = thickness }, options)
end

-- Faces ahead: radius, half thickness, number of points.
function star(bone, x, y, z, radius, thickness, points, options)
    if type(bone) == "number" then return star("root", bone, x, y, z, radius, thickness, points) end
    press({ form = "star", bone = bone, place = { x, y, z }, size = { radius, thickness, points }, round = .015 }, options)
end

-- Names a place for the game. Options: `along` {x, y, z}, where its z looks, or `turn` in degrees.
function point(name, bone, x, y, z, options)
    if type(bone) == "number" then return point(name, "root", bone, x, y, z) end
    local place = { where = here(), name = name, bone = bone, place = { x, y, z } }
    for option, value in pairs(options or {}) do place[option] = value end
    model.points[#model.points + 1] = place
end

-- A colour, darker below 1 and lighter above.
function shade(colour, factor)
    return (colour:gsub("%x%x", function(pair)
        return string.format("%02x", math.max(0, math.min(255, math.floor(tonumber(pair, 16) * factor + .5))))
    end))
end
