-- All spring: the back bends and stretches, and the jaw snaps.
local alert = {
    front = { .04, -1, 0 }, frontLow = { .02, -1, .04 }, back = { .08, -1, -.05 }, backLow = { .02, -1, .06 },
    tail = { 0, .35, -.95 },
}

clip("Idle", { length = 1, loops = true, base = alert, keys = {
    { at = 0, chest = { 2, 0, 0 }, head = { -4, 0, 6 }, jaw = { 12, 0, 0 }, tail = { .45, .45, -.8 } },
    { at = .25, chest = { -2, 0, 0 }, jaw = { 22, 0, 0 } },
    { at = .5, chest = { 2, 0, 0 }, head = { -8, 0, -6 }, jaw = { 12, 0, 0 }, tail = { -.45, .45, -.8 } },
    { at = .75, chest = { -2, 0, 0 }, jaw = { 22, 0, 0 } },
} })

-- Four gallops: how far the back bends, which way it sways, and how the head is carried.
local function gallop(name, length, bend, sway, nod)
    clip(name, { length = length * 2, rounds = 2, loops = true, speed = 7, base = alert, keys = {
        -- gathered: hind legs far ahead, back round
        { at = 0, hips = { 16 * bend, sway, 0 }, chest = { -20 * bend, -sway, 0 }, head = { nod - 2, 0, sway }, jaw = { 10, 0, 0 }, squash = .97,
          frontR = { .05, -.80, -.55 }, frontLowR = { .03, -.55, -.85 }, frontL = { -.05, -.90, -.40 }, frontLowL = { -.03, -.50, -.85 },
          backR = { .10, -.70, .72 }, backLowR = { .03, -1, .25 }, backL = { -.10, -.75, .60 }, backLowL = { -.03, -1, .05 },
          tail = { 0, .10, -1 } },
        -- hind legs push
        { at = .25, hips = { 2, 0, 0 }, chest = { -8, 0, 0 }, head = { nod - 4, 0, 0 }, jaw = { 20, 0, 0 },
          frontR = { .05, -.60, .75 }, frontLowR = { .03, -.95, .20 }, frontL = { -.05, -.75, .55 }, frontLowL = { -.03, -.95, -.15 },
          backR = { .08, -.92, -.35 }, backLowR = { .03, -.80, -.55 }, backL = { -.08, -.95, -.20 }, backLowL = { -.03, -.85, -.45 } },
        -- stretched, off the ground
        { at = .45, hips = { -14 * bend, -sway, 0 }, chest = { 12 * bend, sway, 0 }, head = { nod - 6, 0, -sway }, jaw = { 34, 0, 0 }, squash = 1.02, move = { 0, .22 * bend, 0 },
          frontR = { .05, -.35, .95 }, frontLowR = { .03, -.45, .90 }, frontL = { -.05, -.55, .85 }, frontLowL = { -.03, -.65, .75 },
          backR = { .08, -.45, -.90 }, backLowR = { .03, -.35, -.95 }, backL = { -.08, -.55, -.82 }, backLowL = { -.03, -.45, -.90 },
          tail = { 0, .55, -.85 } },
        -- front legs take the weight
        { at = .72, hips = { -2, 0, 0 }, chest = { 4, 0, 0 }, head = { nod - 10, 0, 0 }, jaw = { 18, 0, 0 }, move = { 0, 0, 0 }, squash = .95,
          frontR = { .05, -1, .15 }, frontLowR = { .03, -1, -.05 }, frontL = { -.05, -1, .30 }, frontLowL = { -.03, -1, .10 },
          backR = { .10, -.75, -.55 }, backLowR = { .03, -.30, -.95 }, backL = { -.10, -.85, -.35 }, backLowL = { -.03, -.30, -.95 } },
    } })
end
gallop("Run", .50, 1, 0, 0)
gallop("Run_01", .46, 1.2, 8, -8)
gallop("Run_02", .54, .9, -12, 4)
gallop("Run_03", .48, 1.35, 0, -14)

-- Down on the elbows, then a leap with all teeth. Goes on as long as there is somebody to bite.
clip("Attack", { length = .8, loops = true, base = alert, events = { { .48, "MeleeAttack" }, { 1, "AttackEnd" } }, keys = {
    { at = 0, move = { 0, 0, 0 }, hips = { 0, 0, 0 }, chest = { 0, 0, 0 }, head = { -6, 0, 0 }, jaw = { 12, 0, 0 }, squash = 1, tail = { 0, .5, -.85 },
      front = alert.front, frontLow = alert.frontLow, back = alert.back, backLow = alert.backLow },
    { at = .28, move = { 0, 0, -.25 }, hips = { 24, 0, 0 }, chest = { -4, 0, 0 }, head = { -30, 0, 8 }, jaw = { 4, 0, 0 }, squash = .92, ease = "out",
      front = { .25, -.55, .80 }, frontLow = { .10, -.20, 1 }, back = { .12, -1, -.10 }, backLow = { .05, -1, .05 }, tail = { .3, 1, -.3 } },
    { at = .42, move = { 0, .45, .30 }, hips = { -34, 0, 0 }, chest = { -6, 0, 0 }, head = { 6, 0, 0 }, jaw = { 52, 0, 0 }, squash = 1.08,
      front = { .30, -.10, 1 }, frontLow = { .20, -.60, .75 }, back = { .10, -.70, -.75 }, backLow = { .05, -.60, -.85 } },
    { at = .50, jaw = { 0, 0, 0 }, head = { 16, 0, -6 }, ease = "in" },
    { at = .66, move = { 0, 0, .10 }, hips = { 8, 0, 0 }, chest = { 6, 0, 0 }, head = { -10, 14, -10 }, squash = .93,
      front = { .08, -1, .30 }, frontLow = { .03, -1, -.05 }, back = { .10, -.95, .35 }, backLow = { .05, -1, -.10 } },
    { at = .78, head = { -10, -14, 10 }, squash = 1.02 },
} })

clip("Hit", { length = .3, base = alert, keys = {
    { at = .3, hips = { -6, 0, 0 }, chest = { -10, 18, 10 }, head = { -10, -26, -16 }, jaw = { 34, 0, 0 }, squash = .9, ease = "out",
      frontR = { .2, -.6, .8 }, tail = { .5, 1, .2 } },
    { at = .65, chest = { 6, -6, -4 }, head = { 6, 10, 6 }, squash = 1.04 },
    { at = 1, hips = { 0, 0, 0 }, chest = { 0, 0, 0 }, head = { -4, 0, 0 }, jaw = { 12, 0, 0 }, squash = 1, frontR = alert.front, tail = alert.tail },
} })

local stiff = { front = { .12, -1, .04 }, frontLow = { .08, -1, .02 }, back = { .14, -1, -.04 }, backLow = { .08, -1, -.02 } }
local spread = { front = { 1, -.12, .45 }, frontLow = { 1, -.06, .35 }, back = { 1, -.12, -.45 }, backLow = { 1, -.06, -.35 } }

-- Over on the back, four legs in the air like a table, and then they too tip over.
clip("Die_01", { length = .95, base = alert, keys = {
    with(stiff, { at = .10, chest = { -8, 0, 0 }, head = { -20, 0, 0 }, jaw = { 40, 0, 0 }, squash = 1.06, tail = { 0, 1, -.2 } }),
    { at = .30, spin = { 0, 0, 100 }, move = { -.2, 1.1, -.6 }, ease = "out" },
    { at = .48, spin = { 0, 0, 180 }, move = { -.4, 0, -1 }, chest = { 0, 0, 0 }, head = { 20, 0, 0 }, squash = .90, ease = "in" },
    { at = .56, move = { -.4, .10, -1 }, squash = 1.03, ease = "out" },
    with(stiff, { at = .63, spin = { 0, 0, 180 }, move = { -.4, 0, -1 }, squash = 1, tail = { 0, .1, -1 }, ease = "in" }),
    { at = .74, spin = { 0, 0, 190 } },
    { at = .88, spin = { 0, 0, 268 }, head = { 10, 0, 0 }, jaw = { 26, 0, 0 }, ease = "in" },
    { at = .93, spin = { 0, 0, 262 } },
    with(stiff, { at = .98, spin = { 0, 0, 270 } }),
} })

-- Chases its tail, catches it, falls asleep.
clip("Die_02", { length = 1, base = alert, keys = {
    { at = .10, spin = { 0, 30, 0 }, chest = { 0, -34, 0 }, head = { 0, -40, 0 }, jaw = { 40, 0, 0 }, tail = { -.9, .2, -.3 } },
    { at = .62, spin = { 0, -1000, 0 }, move = { 0, .05, 0 }, chest = { 0, -34, 0 }, head = { 0, -40, 0 }, squash = 1.04, ease = "linear" },
    { at = .80, spin = { 0, -1080, 0 }, move = { 0, 0, 0 }, chest = { 0, 0, 0 }, head = { 10, 0, 0 }, squash = .80, ease = "over" },
    with(spread, { at = .80, tail = { 0, .2, -1 } }),
    { at = .90, squash = .92 },
    with(spread, { at = .98, head = { 4, 12, 8 }, jaw = { 10, 0, 0 }, squash = .88 }),
} })

-- A balloon that somebody let go.
clip("Die_03", { length = 1, base = alert, keys = {
    with(spread, { at = .16, head = { -20, 0, 0 }, jaw = { 4, 0, 0 }, squash = 1.25, ease = "over" }),
    { at = .24, spin = { 0, 0, 0 }, move = { 0, 0, 0 }, squash = 1.15 },
    { at = .42, spin = { -60, 160, 80 }, move = { .4, 1.6, .3 }, jaw = { 50, 0, 0 }, squash = .95, ease = "out" },
    { at = .56, spin = { 40, 330, 200 }, move = { -.4, 1.2, -.3 }, squash = .9 },
    with(spread, { at = .74, spin = { 0, 360, 360 }, move = { 0, 0, 0 }, head = { 0, 0, 0 }, squash = .45, tail = { 0, .05, -1 }, ease = "in" }),
    { at = .84, squash = .58 },
    with(spread, { at = .96, head = { 4, -10, 0 }, jaw = { 14, 0, 0 }, squash = .50 }),
} })
