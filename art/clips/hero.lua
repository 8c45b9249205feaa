-- Bounces on his knees and looks around for trouble.
clip("idle_A", { length = 1.1, loops = true, base = grounded, keys = {
    { at = 0, move = { 0, -.03, 0 }, hips = { 6, -10, 0 }, chest = { 0, 8, 0 }, head = { -24, 6, 0 } },
    { at = .45, move = { 0, -.12, .02 }, hips = { 14, -10, 0 }, chest = { 4, 10, 0 }, head = { -36, 4, 3 },
      arm = { .90, -.36, .16 }, forearm = { .62, -.08, .75 } },
} })

-- Shifts his weight from foot to foot like a boxer.
clip("idle_B", { length = 1, loops = true, mirrored = true, base = with(grounded, { stepR = { .16, 0, 0 }, stepL = { -.16, 0, 0 } }),
    keys = {
    { at = 0, move = { .12, -.10, 0 }, hips = { 8, 8, -7 }, chest = { 2, -4, 9 }, head = { -28, 0, -8 },
      armR = { .85, -.50, .10 }, armL = { -.80, -.30, .45 } },
    { at = .25, move = { 0, -.02, 0 }, hips = { 5, 0, 0 }, chest = { 0, 0, 0 }, head = { -24, 0, 0 } },
} })

-- Chest out, hair tossed, the guns could wait all day.
clip("idle_C", { length = 1.3, loops = true, base = with(grounded, { stepR = { .18, 0, -.06 }, stepL = { -.14, 0, .16 } }), keys = {
    { at = 0, move = { .03, -.05, 0 }, hips = { 0, 14, -4 }, chest = { -8, -8, 4 }, head = { -18, -20, 6 },
      arm = { .88, -.45, -.10 }, forearm = { .70, -.45, .55 } },
    { at = .4, move = { .05, -.09, 0 }, hips = { 4, 14, -5 }, chest = { -2, -10, 4 }, head = { -30, 4, -6 },
      arm = { .94, -.28, -.04 }, forearm = { .75, -.22, .60 } },
    { at = .7, head = { -26, 18, -4 } },
} })

-- All runs share their legs: at 10 metres a second a foot is on the ground for two frames and 0.67 metres.
local stride = {
    { at = 0,      stepR = { -.06, 0, .24 },  stepL = { .04, .30, -.62 } },
    { at = 1 / 12, stepR = { -.06, 0, -.265 }, stepL = { .02, .22, -.14 }, ease = "linear" },
    { at = 2 / 12, stepR = { -.06, 0, -.77 },  stepL = { .02, .22, .24 }, ease = "linear" },
    { at = .27,    stepR = { -.04, .22, -1.12 }, stepL = { .04, .22, .54 } },
    { at = .38,    stepR = { 0, .34, -1.02 }, stepL = { .06, .13, .62 } },
    { at = 0,      footR = { .05, .06, 1 },   footL = { -.05, -1, -.25 }, move = { 0, -.10, 0 } },
    { at = 1 / 12, footR = { .05, -.20, 1 },  footL = { -.05, -1, .20 },  move = { 0, -.14, 0 } },
    { at = 2 / 12, footR = { .05, -.6, .85 }, footL = { -.05, -.70, .80 }, move = { 0, -.08, 0 } },
    { at = .30,    footR = { .05, -1, -.30 }, footL = { -.05, .05, 1 }, move = { 0, 0, 0 } },
    { at = .42,    footR = { .05, -1, -.50 }, footL = { -.05, .15, 1 }, move = { 0, -.04, 0 } },
}

local function run(name, pose, trunk)
    local keys = {}
    for _, key in ipairs(stride) do keys[#keys + 1] = key end
    for _, key in ipairs(trunk) do keys[#keys + 1] = key end
    clip(name, { length = .8, rounds = 2, loops = true, mirrored = true, speed = 10, base = with(grounded, pose), keys = keys,
        events = { { .02, "Footstep" }, { .52, "Footstep" } } })
end

-- Elbows out, fists pumping.
run("run_A", { thigh = { .10, -1, .2 } }, {
    { at = 0, hips = { 24, 14, 0 }, chest = { 6, -24, 0 }, head = { -40, 9, 0 },
      armR = { .80, -.40, -.50 }, forearmR = { .75, -.62, .25 }, handR = { .5, -.4, .8 },
      armL = { -.80, -.30, .55 }, forearmL = { -.25, .20, .95 }, handL = { -.1, .3, 1 } },
    { at = .12, hips = { 29, 8, -4 }, head = { -45, 5, 2 } },
    { at = .32, hips = { 21, -8, 0 }, head = { -37, -5, 0 } },
})

-- Arms thrown back like wings.
run("run_B", { arm = { .78, -.10, -.62 }, forearm = { .70, .05, -.72 }, hand = { .7, .1, -.7 } }, {
    { at = 0, hips = { 34, 10, 0 }, chest = { 10, -16, 0 }, head = { -52, 6, 0 },
      armR = { .80, .06, -.60 }, armL = { -.74, -.22, -.62 } },
    { at = .12, hips = { 38, 6, -5 }, head = { -57, 3, 3 } },
    { at = .32, hips = { 31, -6, 0 }, head = { -49, -3, 0 } },
})

-- Leaping along with his chest open.
run("run_C", { arm = { .92, -.25, .10 }, forearm = { .80, .20, .55 }, hand = { .6, .4, .7 } }, {
    { at = 0, hips = { 18, 18, 4 }, chest = { 2, -30, -6 }, head = { -40, 12, 6 },
      armR = { .85, -.50, -.30 }, forearmR = { .90, -.30, .30 },
      armL = { -.92, .10, .35 }, forearmL = { -.60, .62, .50 } },
    { at = .12, hips = { 23, 10, -6 }, chest = { 5, -18, 6 }, head = { -46, 8, -6 } },
    { at = .32, hips = { 16, -12, 0 }, head = { -36, -8, 0 } },
})
