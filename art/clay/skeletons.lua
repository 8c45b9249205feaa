-- Shared skeletons: a clip told for one of them serves every figure that has it, whatever its proportions.

-- A bone from its joint to its tail. Limbs are posed by where they point, all others by turning them.
-- `loose` ones follow late: {stiffness=120, damping=7, wind=3}, or {} for that.
function bone(name, parent, joint, tail, options)
    local told = { where = here(), name = name, parent = parent, joint = joint, tail = tail }
    for option, value in pairs(options or {}) do told[option] = value end
    return told
end

-- Adds the right and the left one; told for the right.
local function pair(bones, name, parent, joint, tail)
    for _, side in ipairs { "R", "L" } do
        local x = side == "R" and 1 or -1
        local above = (parent == "hips" or parent == "chest" or parent == "body") and parent or parent .. side
        bones[#bones + 1] = bone(name .. side, above, { x * joint[1], joint[2], joint[3] },
                                 { x * tail[1], tail[2], tail[3] }, { limb = true })
    end
end

local function finish(kind, bones, extra, points)
    for _, more in ipairs(extra or {}) do bones[#bones + 1] = more end
    for _, place in ipairs(points) do place.where = here() end
    return { kind = kind, bones = bones, points = points }
end

-- Two legs, two arms. Proportions in metres: leg, torso, hip and shoulder (half widths), arm;
-- `out` is how far the arms are spread at rest, 0 to 1. `extra` bones hang on these.
function biped(size)
    local leg, torso, hip = size.leg or .62, size.torso or .52, size.hip or .14
    local shoulder, arm, out = size.shoulder or .25, size.arm or .54, size.out or .7
    local top, down = leg + torso, math.sqrt(1 - out * out)
    local function along(length) return { shoulder + length * out, top - .1 - length * down, 0 } end
    local bones = {
        bone("root", "", { 0, 0, 0 }, { 0, .2, 0 }),
        bone("hips", "root", { 0, leg, 0 }, { 0, leg + .1, 0 }),
        bone("chest", "hips", { 0, leg + .18, 0 }, { 0, top, 0 }),
        bone("head", "chest", { 0, top + .02, 0 }, { 0, top + .4, 0 }),
    }
    pair(bones, "thigh", "hips", { hip, leg - .02, 0 }, { hip * 1.08, leg * .52, 0 })
    pair(bones, "shin", "thigh", { hip * 1.08, leg * .52, 0 }, { hip * 1.15, .11, 0 })
    pair(bones, "foot", "shin", { hip * 1.15, .11, 0 }, { hip * 1.15, .11, .2 })
    pair(bones, "arm", "chest", along(0), along(arm / 2))
    pair(bones, "forearm", "arm", along(arm / 2), along(arm))
    pair(bones, "hand", "forearm", along(arm), along(arm + .1))
    return finish(size.kind or "biped", bones, size.extra, {
        { name = "handR", bone = "handR", place = { .05 * out, -.05 * down, 0 }, along = { out, -down, 0 } },
        { name = "handL", bone = "handL", place = { -.05 * out, -.05 * down, 0 }, along = { -out, -down, 0 } },
        { name = "head", bone = "head", place = { 0, .3, 0 } },
        { name = "chest", bone = "chest", place = { 0, .1, 0 } },
    })
end

-- The same bones with clips of their own.
function hero(size) size.kind = "hero" return biped(size) end     -- clips/hero.lua
function heavy(size) size.kind = "heavy" return biped(size) end   -- clips/heavy.lua: slow, broad, all weight

-- Four legs, a jaw and a tail; `size` stretches all of it.
function dog(size)
    local s = size.size or 1
    local function at(x, y, z) return { x * s, y * s, z * s } end
    local bones = {
        bone("root", "", at(0, 0, 0), at(0, .2, 0)),
        bone("hips", "root", at(0, .50, -.28), at(0, .50, -.2)),
        bone("chest", "hips", at(0, .52, 0), at(0, .54, .2)),
        bone("head", "chest", at(0, .64, .24), at(0, .64, .6)),
        bone("jaw", "head", at(0, .61, .36), at(0, .56, .7)),
        bone("tail", "hips", at(0, .58, -.40), at(0, .66, -.8), { limb = true }),
    }
    pair(bones, "front", "chest", at(.17, .46, .10), at(.19, .24, .10))
    pair(bones, "frontLow", "front", at(.19, .24, .10), at(.19, .03, .12))
    pair(bones, "back", "hips", at(.14, .48, -.28), at(.17, .26, -.30))
    pair(bones, "backLow", "back", at(.17, .26, -.30), at(.17, .03, -.28))
    return finish("dog", bones, size.extra, {
        { name = "head", bone = "head", place = at(0, .1, .15) },
        { name = "chest", bone = "chest", place = at(0, .05, 0) },
    })
end

-- Hangs in the air: a body with a head, two wings of two parts, two legs.
function flyer(size)
    local s, height = size.size or 1, size.height or 1.2
    local function at(x, y, z) return { x * s, height + y * s, z * s } end
    local bones = {
        bone("root", "", { 0, 0, 0 }, { 0, .2, 0 }),
        bone("body", "root", at(0, 0, 0), at(0, .2, 0)),
        bone("head", "body", at(0, .22, .08), at(0, .5, .1)),
    }
    pair(bones, "wing", "body", at(.18, .12, -.08), at(.52, .18, -.10))
    pair(bones, "wingTip", "wing", at(.52, .18, -.10), at(.92, .14, -.14))
    pair(bones, "leg", "body", at(.10, -.14, 0), at(.11, -.38, .02))
    return finish("flyer", bones, size.extra, {
        { name = "head", bone = "head", place = { 0, .15 * s, 0 } },
        { name = "chest", bone = "body", place = { 0, 0, 0 } },
    })
end

-- How a biped stands when nothing else is told.
standing = {
    thigh = { .05, -1, .06 }, shin = { .03, -1, -.06 }, foot = { .12, 0, 1 },
    arm = { .5, -.85, .1 }, forearm = { .3, -.85, .45 }, hand = { .1, -.8, .6 },
}
