-- Walks whose feet don't slide, for whatever has two legs.

-- The way of the right foot over one round; the left one does the same half a round later.
--   speed   metres a second                      length  seconds of a round
--   leg     metres, of the figure it is for      down    share of the round that the foot is on the ground (.3)
--   ahead   where it lands, in leg lengths (.42) lift    how high it swings (.3)
--   wide    how far aside (0)                    sink    how deep the hips hang (.12)
--   bounce  how far they rise between steps (.08)
function stride(told)
    local down, ahead, lift, wide = told.down or .3, told.ahead or .42, told.lift or .3, told.wide or 0
    local sink, bounce = told.sink or .12, told.bounce or .08
    local behind = ahead - told.speed * told.length * down / told.leg
    local swing = 1 - down
    return {
        { at = 0, stepR = { wide, 0, ahead }, footR = { .08, .12, 1 }, move = { 0, -sink * .9, 0 } },
        { at = down * .45, footR = { .08, 0, 1 }, move = { 0, -sink - bounce * .3, 0 } },
        { at = down, stepR = { wide, 0, behind }, footR = { .06, -.65, .8 }, ease = "linear" },
        { at = (down + .5) / 2, move = { 0, -sink + bounce, 0 } },
        { at = down + swing * .30, stepR = { wide * .8, lift, behind * .75 }, footR = { .05, -.7, .7 } },
        { at = down + swing * .72, stepR = { wide * .8, lift * .75, ahead * .9 }, footR = { .05, .1, 1 } },
        { at = down + swing * .92, stepR = { wide, lift * .45, ahead * 1.12 } },
    }
end

-- One walk: its legs, how the body is held, and how the trunk follows while the right foot is down.
function walk(name, legs, pose, trunk)
    local keys = stride(legs)
    for _, key in ipairs(trunk) do keys[#keys + 1] = key end
    clip(name, { length = legs.length * 2, rounds = 2, loops = true, mirrored = true, speed = legs.speed,
                 base = with(standing, pose), keys = keys })
end

-- The same walk four times, so that a row of them doesn't march in step: `tell` gets a pace around 1 and a sway from
-- -1 to 1, and returns what `walk` takes.
function walks(tell)
    local paces, sways = { 1, 1.1, .92, 1.04 }, { 0, 1, -1, .5 }
    for i, name in ipairs { "Run", "Run_01", "Run_02", "Run_03" } do walk(name, tell(paces[i], sways[i])) end
end
