-- The crowd: all of them want to be first, none can walk.
local legs = { speed = 3.3, leg = .56, length = .66, down = .3 }
local hanging = { arm = { .42, -.90, .12 }, forearm = { .18, -.85, .50 }, hand = { .05, -.95, .3 } }

clip("Idle", { length = 1.4, loops = true, base = with(standing, { stepR = { .08, 0, -.08 }, stepL = { -.08, 0, .12 } }), keys = {
    { at = 0, move = { .06, -.06, 0 }, hips = { 4, 0, 5 }, chest = { 14, 8, -4 }, head = { -24, -6, 12 },
      armR = { .45, -.88, .20 }, armL = { -.40, -.85, .35 }, forearm = { .20, -.80, .55 } },
    { at = .5, move = { -.06, -.10, 0 }, hips = { 4, 0, -5 }, chest = { 20, -8, 4 }, head = { -32, 6, -14 },
      armR = { .40, -.85, .38 }, armL = { -.48, -.88, .16 }, forearm = { .24, -.88, .40 } },
} })

-- One arm is always ahead of the other, and both are ahead of the legs.
walk("Run", legs, {
    armR = { .42, -.05, .90 }, forearmR = { .12, .25, 1 }, handR = { .05, -.45, .90 },
    armL = { -.55, -.35, .76 }, forearmL = { -.10, -.10, 1 }, handL = { -.05, -.60, .80 },
}, {
    { at = 0, hips = { 14, 12, 4 }, chest = { 10, -16, -4 }, head = { -44, 6, 10 } },
    { at = .14, hips = { 20, 6, -9 }, chest = { 14, -8, 8 }, head = { -50, 2, -6 } },
    { at = .34, hips = { 13, -8, -2 }, chest = { 8, 8, 4 }, head = { -42, -4, -10 } },
})

-- Sleepwalking, both arms stiff and the chin in the air.
walk("Run_01", with(legs, { length = .72, bounce = .12 }), {
    arm = { .20, .12, 1 }, forearm = { .06, .10, 1 }, hand = { 0, -.7, .7 },
}, {
    { at = 0, hips = { 0, 10, 6 }, chest = { -8, -10, 4 }, head = { -30, 0, -8 } },
    { at = .16, hips = { 4, 4, -8 }, chest = { -4, -4, 10 }, head = { -38, 0, -16 } },
})

-- Too tired to lift anything: the arms swing like ropes.
walk("Run_02", with(legs, { length = .74, lift = .2, sink = .16 }), hanging, {
    { at = 0, hips = { 14, 20, 8 }, chest = { 12, -30, 6 }, head = { -44, 10, 22 },
      armR = { .60, -.65, -.65 }, forearmR = { .45, -.70, -.65 }, handR = { .3, -.5, -.8 },
      armL = { -.35, -.55, .80 }, forearmL = { -.05, -.25, 1 }, handL = { 0, -.5, .8 } },
    { at = .16, hips = { 20, 10, -10 }, chest = { 18, -16, 12 }, head = { -52, 4, 10 } },
})

-- Hooray, brains!
walk("Run_03", with(legs, { length = .6, lift = .36, bounce = .14 }), {
    arm = { .55, .80, .25 }, forearm = { .30, .95, .25 }, hand = { .2, .8, .5 },
}, {
    { at = 0, hips = { 4, 10, 6 }, chest = { -6, -14, -10 }, head = { -30, 6, 12 },
      armR = { .75, .55, .25 }, forearmR = { .65, .75, .10 }, armL = { -.35, .90, .30 }, forearmL = { .05, 1, .30 } },
    { at = .16, hips = { 10, 4, -6 }, chest = { 0, -8, -4 }, head = { -38, 2, 4 } },
})

-- Both fists from above, with more swing than aim. Goes on as long as there is somebody to hit.
clip("Attack", { length = 1, loops = true, base = with(standing, { stepR = { .10, 0, -.28 }, stepL = { -.10, 0, .24 } }),
    events = { { .46, "MeleeAttack" }, { 1, "AttackEnd" } }, keys = {
    { at = 0, move = { 0, -.10, 0 }, hips = { 10, 0, 0 }, chest = { 12, 6, 0 }, head = { -40, 0, 8 }, squash = 1,
      arm = { .50, -.40, .75 }, forearm = { .10, .10, 1 }, hand = { 0, -.3, 1 } },
    { at = .30, move = { 0, -.04, -.16 }, hips = { -10, 0, 0 }, chest = { -24, 0, 0 }, head = { -16, 0, -6 }, squash = 1.07, ease = "out",
      arm = { .45, .90, -.25 }, forearm = { -.10, .85, -.50 }, hand = { -.1, .9, -.4 } },
    { at = .36, chest = { -28, 0, 0 } },
    { at = .46, move = { 0, -.28, .24 }, hips = { 26, 0, 0 }, chest = { 34, 0, 0 }, head = { -66, 0, 0 }, squash = .92, ease = "in",
      arm = { .20, -.45, .90 }, forearm = { -.05, -.65, .80 }, hand = { 0, -.9, .4 } },
    { at = .56, move = { 0, -.24, .20 }, chest = { 26, 0, 0 }, squash = 1.03, forearm = { 0, -.40, .90 } },
    { at = .66, squash = 1 },
} })

clip("Hit", { length = .35, base = standing, keys = {
    { at = 0, hips = { 8, 0, 0 }, chest = { 10, 0, 0 }, head = { -40, 0, 0 } },
    { at = .25, hips = { -10, 0, 0 }, chest = { -26, 20, 8 }, head = { -20, -24, -18 }, squash = .9, ease = "out",
      arm = { .75, .20, .50 }, forearm = { .35, .60, .70 }, thighR = { .1, -.8, .5 }, shinR = { .05, -1, -.1 } },
    { at = .60, chest = { 16, -6, 0 }, head = { -46, 8, 8 }, squash = 1.04 },
    { at = 1, hips = { 8, 0, 0 }, chest = { 10, 0, 0 }, head = { -40, 0, 0 }, arm = standing.arm, forearm = standing.forearm,
      thighR = standing.thigh, shinR = standing.shin, squash = 1 },
} })

-- Hand over hand, with a look at what waits on top.
clip("Climb", { length = .8, loops = true, mirrored = true, floats = true, base = standing, keys = {
    { at = 0, hips = { 6, 0, 10 }, chest = { 4, 0, -12 }, head = { -46, 0, 6 }, move = { 0, .05, 0 },
      armR = { .35, 1, .30 }, forearmR = { .05, 1, .40 }, handR = { 0, .4, .9 }, armL = { -.80, .15, .55 }, forearmL = { -.20, .85, .50 }, handL = { 0, .4, .9 },
      thighR = { .15, -1, .20 }, shinR = { .05, -1, -.20 }, thighL = { -.70, -.20, .70 }, shinL = { -.10, -1, .05 } },
    { at = .25, move = { 0, -.04, 0 } },
} })

-- Was the street always that far down?
clip("Fall", { length = .5, loops = true, mirrored = true, floats = true, base = standing, keys = {
    { at = 0, hips = { -8, 0, 8 }, chest = { -12, 0, -10 }, head = { 10, 0, 8 }, squash = 1.08,
      armR = { .70, .80, .10 }, forearmR = { .45, .90, .20 }, handR = { .2, .9, .4 }, armL = { -.95, .30, .25 }, forearmL = { -.60, .80, .10 }, handL = { 0, .9, .3 },
      thighR = { .15, -.8, .60 }, shinR = { .05, -.9, -.50 }, thighL = { -.25, -1, -.30 }, shinL = { -.10, -.6, -.80 } },
} })

-- On both feet, more or less.
clip("Land", { length = .5, base = standing, keys = {
    { at = 0, move = { 0, -.20, 0 }, hips = { 20, 0, 0 }, chest = { 20, 0, 0 }, head = { -30, 0, 0 }, squash = .70, ease = "out",
      arm = { .90, -.20, .30 }, forearm = { .60, -.70, .30 } },
    { at = .35, move = { 0, -.16, 0 }, squash = .84, head = { -44, 12, 10 } },
    { at = .80, move = { 0, 0, 0 }, hips = { 6, 0, 0 }, chest = { 10, 0, 0 }, head = { -36, 0, 0 }, squash = 1.05, arm = standing.arm, forearm = standing.forearm },
    { at = 1, squash = 1 },
} })

local flat = { arm = { .95, .25, -.10 }, forearm = { .9, .4, -.10 }, hand = { .8, .5, 0 },
               thigh = { .40, -.9, .04 }, shin = { .30, -1, .02 }, foot = { .6, .2, .8 } }

-- Kicked over backwards: the legs get the news last.
clip("Die_01", { length = .9, base = standing, keys = {
    { at = .08, spin = { 6, 0, 0 }, hips = { 34, 0, 0 }, chest = { 30, 0, 0 }, head = { 4, 0, 0 }, squash = .88, ease = "out",
      arm = { .25, -.2, 1 }, forearm = { 0, .1, 1 }, thigh = { .1, -.8, .5 }, shin = { .05, -1, .1 } },
    { at = .32, spin = { -78, 0, 10 }, move = { 0, .95, -.9 }, hips = { 14, 0, 0 }, chest = { 8, 0, 0 }, head = { -20, 0, 0 }, squash = 1.06, ease = "out",
      arm = { .45, .3, .9 }, forearm = { .3, .5, .9 }, thigh = { .2, -.4, .9 }, shin = { .1, -.7, .7 }, foot = { .1, .6, .8 } },
    { at = .54, spin = { -96, 0, 0 }, move = { 0, 0, -1.5 }, hips = { 0, 0, 0 }, chest = { -6, 0, 0 }, head = { 14, 0, 0 }, squash = .92, ease = "in",
      thigh = { .25, .1, 1 }, shin = { .2, .1, 1 }, foot = { .1, 1, .2 }, arm = { .8, .5, .3 }, forearm = { .7, .6, .4 } },
    { at = .64, spin = { -90, 0, 0 }, move = { 0, .12, -1.6 }, squash = 1, ease = "out" },
    with(flat, { at = .80, move = { 0, 0, -1.65 }, head = { 0, 20, 0 }, ease = "in" }),
    { at = .87, thighR = { .40, -.9, .3 }, shinR = { .30, -1, .15 } },
    with(flat, { at = .95, spin = { -90, 0, 0 }, chest = { 0, 0, 0 }, head = { 0, 24, 0 } }),
} })

-- Spun like a top, then the floor comes.
clip("Die_02", { length = 1, base = standing, keys = {
    { at = .08, spin = { 0, -50, 0 }, hips = { 10, 0, 0 }, chest = { 14, -30, 0 }, head = { -10, 0, 0 }, squash = .9, ease = "out",
      arm = { .3, -.7, .6 }, forearm = { -.5, -.2, .8 } },
    { at = .20, move = { 0, .12, 0 }, chest = { -6, 20, 0 }, head = { -20, 40, 0 }, squash = 1.12,
      arm = { 1, .10, 0 }, forearm = { 1, .15, 0 }, hand = { 1, .2, 0 }, thigh = { -.12, -1, 0 }, shin = { -.1, -1, 0 }, foot = { 0, -1, .3 } },
    { at = .50, spin = { 6, 800, 8 }, move = { 0, .03, 0 }, ease = "linear" },
    { at = .62, spin = { -16, 1010, -14 }, move = { 0, 0, 0 }, head = { 10, -30, 20 }, squash = 1, ease = "linear",
      arm = { .8, .5, .2 }, forearm = { .5, .8, .2 }, thigh = { .25, -1, .1 }, shin = { .1, -1, -.2 } },
    { at = .78, spin = { -92, 1080, 0 }, hips = { 0, 0, 0 }, chest = { 0, 0, 0 }, head = { 10, 0, 0 }, squash = .9, ease = "in",
      arm = { .9, .3, .3 }, forearm = { .8, .4, .4 }, thigh = { .4, -.8, .5 }, shin = { .3, -.9, .3 } },
    { at = .84, spin = { -88, 1080, 0 }, move = { 0, .10, 0 }, squash = 1.02, ease = "out" },
    with(flat, { at = .95, spin = { -90, 1080, 0 }, move = { 0, 0, 0 }, head = { 0, -24, 0 }, squash = 1, ease = "in" }),
} })

-- Swells, pops, and what comes down is an empty skin.
clip("Die_03", { length = 1, base = standing, keys = {
    { at = .16, hips = { -6, 0, 0 }, chest = { -10, 0, 0 }, head = { -20, 0, 0 }, squash = .70, ease = "over",
      arm = { 1, .15, 0 }, forearm = { .95, .3, 0 }, thigh = { .5, -.9, 0 }, shin = { .2, -1, 0 } },
    { at = .22, head = { -26, 14, 0 }, squash = .74 },
    { at = .27, spin = { 0, 0, 0 }, move = { 0, 0, 0 }, head = { -26, -14, 0 }, squash = .66 },
    { at = .42, spin = { -30, 200, 20 }, move = { .1, 1.1, -.3 }, squash = 1.32, ease = "out",
      arm = { .4, 1, 0 }, forearm = { .2, 1, 0 }, thigh = { .1, -1, 0 }, shin = { .05, -1, 0 }, foot = { 0, -1, .1 } },
    { at = .68, spin = { -88, 360, 0 }, move = { .1, .05, -.5 }, head = { 0, 0, 0 }, squash = .8, ease = "in",
      arm = { .8, .6, .3 }, forearm = { .7, .7, .4 }, thigh = { .4, -.9, .3 }, shin = { .3, -.9, .3 } },
    with(flat, { at = .80, spin = { -90, 360, 0 }, move = { .1, 0, -.5 }, chest = { 0, 0, 0 }, squash = .42, ease = "out" }),
    { at = .88, squash = .52 },
    { at = .97, hips = { 0, 0, 0 }, head = { 0, 16, 0 }, squash = .46 },
} })
