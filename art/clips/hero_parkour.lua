-- What he does on walls and in the air. In flight he turns about his hips; the last pose of a flip is held until he
-- meets the ground, and the landings begin where it ends.
local tuck = { thigh = { .22, .25, 1 }, shin = { .02, -1, -.45 }, foot = { .05, -.8, .5 },
               arm = { .50, -.75, .60 }, forearm = { -.30, -.55, .85 }, hand = { -.5, -.4, .7 } }
local reachDown = { thigh = { .22, -.85, .50 }, shin = { .10, -1, .05 }, foot = { .15, .10, 1 },
                    arm = { .90, .35, -.10 }, forearm = { .85, .45, .30 }, hand = { .7, .3, .5 } }

-- A wall is a hand's breadth ahead; hands and feet push it down past him, crosswise.
local onWall = with(ready, {
    thigh = { .55, -.6, .4 }, foot = { .30, .55, .80 }, arm = { .90, -.25, -.10 }, hand = { .15, .9, .40 },
})
clip("climbing_Run", { length = .8, rounds = 2, loops = true, mirrored = true, floats = true, speed = 1.5, base = onWall,
    events = { { .03, "ClimbStep" }, { .53, "ClimbStep" } }, keys = {
    { at = 0,   gripR = { .12, .70, .40 }, stepL = { -.16, .82, .10 } },
    { at = .42, gripR = { .26, .02, .40 }, stepL = { -.12, .26, .10 }, ease = "linear" },
    { at = .58, gripR = { .42, .10, .10 }, stepL = { -.22, .34, -.16 } },
    { at = .84, gripR = { .28, .66, .20 }, stepL = { -.24, .84, -.10 } },
    { at = 0,   move = { .08, .06, -.22 }, hips = { 6, 16, -14 }, chest = { 10, -22, 22 }, head = { -16, 10, -14 } },
    { at = .25, move = { .02, .12, -.18 }, hips = { 10, 0, -4 }, chest = { 6, 0, 6 }, head = { -12, 0, 0 } },
} })

-- Slaps onto the wall with all fours and gathers for the first pull.
clip("climbing_Enter", { length = .22, floats = true, speed = 1, base = onWall, events = { { .3, "ClimbStep" } }, keys = {
    { at = 0, move = { 0, .05, -.20 }, hips = { -10, 0, 0 }, chest = { -6, 0, 0 }, head = { -10, 0, 0 },
      gripR = { .28, .55, .26 }, gripL = { -.28, .45, .26 }, stepR = { .14, .20, .06 }, stepL = { -.14, .45, .06 } },
    { at = .35, move = { 0, -.08, -.12 }, hips = { 14, 4, 0 }, chest = { 12, 0, 0 }, head = { -24, 0, 0 }, squash = .93,
      gripR = { .24, .60, .40 }, gripL = { -.24, .40, .40 }, stepR = { .16, .28, .10 }, stepL = { -.16, .62, .10 }, ease = "out" },
    { at = 1, move = { .08, .06, -.22 }, hips = { 6, 16, -14 }, chest = { 10, -22, 22 }, head = { -16, 10, -14 }, squash = 1.03,
      gripR = { .12, .70, .40 }, gripL = { -.30, .06, .34 }, stepR = { .16, .34, .02 }, stepL = { -.16, .82, .10 } },
} })

-- Heaves himself over the edge.
clip("climbing_End", { length = .3, floats = true, speed = 2, base = ready, events = { { .1, "ClimbStep" }, { .9, "Land" } }, keys = {
    { at = 0, hips = { 10, 0, 0 }, chest = { 14, 0, 0 }, head = { -30, 0, 0 }, squash = 1.06,
      arm = { .55, .40, .75 }, forearm = { .10, -.30, .95 }, hand = { 0, .2, 1 },
      thighR = { .3, -.3, .9 }, shinR = { 0, -1, -.3 }, thighL = { -.1, -1, -.3 }, shinL = { 0, -.9, -.5 } },
    { at = .5, move = { 0, .12, .10 }, hips = { 46, 0, 10 }, chest = { 16, 0, 0 }, head = { -58, 0, 0 }, squash = .97,
      arm = { .60, -.75, .35 }, forearm = { .20, -1, .10 }, hand = { 0, -.5, .9 },
      thighR = { .75, .05, .60 }, shinR = { .35, -.9, .10 }, thighL = { -.2, -1, -.5 }, shinL = { -.1, -.6, -.9 } },
    { at = 1, move = { 0, -.10, 0 }, hips = { 26, 0, 0 }, chest = { 6, 0, 0 }, head = { -40, 0, 0 }, squash = .95,
      arm = { .85, -.30, -.30 }, forearm = { .75, -.20, .50 }, hand = { .4, -.2, .9 },
      thighR = { .25, -.75, .70 }, shinR = { .1, -1, -.15 }, thighL = { -.2, -.9, .2 }, shinL = { -.1, -.8, -.65 } },
} })

-- The same with time to enjoy the view.
clip("climbingTop", { length = .6, speed = 1, base = with(ready, { stepR = { .14, 0, -.10 }, stepL = { -.12, 0, .18 } }),
    events = { { .12, "Land" } }, keys = {
    { at = 0, move = { 0, -.42, 0 }, hips = { 44, 0, 0 }, chest = { 20, 0, 0 }, head = { -56, 0, 0 }, squash = .94,
      arm = { .45, -.85, .45 }, forearm = { .20, -1, .20 }, hand = { 0, -.4, 1 } },
    { at = .45, move = { 0, .03, 0 }, hips = { -8, 0, 0 }, chest = { -8, 0, 0 }, head = { -10, 0, 0 }, squash = 1.05,
      arm = { .95, .30, -.10 }, forearm = { .90, .50, .20 }, hand = { .6, .4, .6 }, ease = "out" },
    { at = 1, move = { 0, -.03, 0 }, hips = { 6, -10, 0 }, chest = { 0, 8, 0 }, head = { -18, 6, 0 }, squash = 1,
      arm = ready.arm, forearm = ready.forearm, hand = ready.hand },
} })

-- Pushes off with both feet, flails, and comes down ready.
clip("climbing_Cancel", { length = .5, floats = true, speed = 2, base = ready, events = { { 0, "ClimbStep" } }, keys = {
    { at = 0, hips = { 20, 0, 0 }, chest = { 10, 0, 0 }, head = { -30, 0, 0 }, squash = .92,
      thigh = { .25, -.6, -.4 }, shin = { .1, -.5, -1 }, foot = { .1, -1, -.4 }, arm = { .6, -.3, -.8 }, forearm = { .5, .1, -.8 } },
    { at = .35, hips = { -12, 8, 6 }, chest = { -8, -6, 0 }, head = { -14, 0, 0 }, squash = 1.07,
      thighR = { .4, -.5, .8 }, shinR = { .1, -1, -.2 }, thighL = { -.3, -1, -.3 }, shinL = { -.1, -.8, -.6 }, foot = { .1, -.5, .8 },
      armR = { .8, .6, .1 }, armL = { -.9, .25, .3 }, forearm = { .6, .8, .2 } },
    with(reachDown, { at = 1, hips = { 12, 0, 0 }, chest = { 4, 0, 0 }, head = { -28, 0, 0 }, squash = 1 }),
} })

-- Off one foot, a long stride through the air, arms open.
clip("small_Jump_01", { length = .55, floats = true, speed = 6, base = ready, events = { { 0, "Footstep" } }, keys = {
    { at = 0, hips = { 24, 10, 0 }, chest = { 4, -12, 0 }, head = { -40, 0, 0 }, squash = 1.06,
      thighR = { .1, -.9, -.55 }, shinR = { 0, -.85, -.6 }, footR = { 0, -1, .2 },
      thighL = { -.1, -.1, 1 }, shinL = { 0, -1, -.1 }, footL = { 0, 0, 1 },
      armR = { .6, .3, .8 }, forearmR = { .3, .5, .8 }, armL = { -.8, -.4, -.5 }, forearmL = { -.8, -.2, -.2 } },
    { at = .45, move = { 0, .08, 0 }, hips = { 14, 16, 0 }, chest = { -6, -16, 0 }, head = { -26, 0, 0 },
      thighR = { .1, -.45, -.95 }, shinR = { 0, -.1, -1 }, footR = { 0, -.4, -1 },
      thighL = { -.1, -.15, 1 }, shinL = { 0, -.25, 1 }, footL = { 0, .5, 1 },
      arm = { .95, .25, -.10 }, forearm = { .90, .40, .10 } },
    with(reachDown, { at = 1, move = { 0, 0, 0 }, hips = { 14, 0, 0 }, chest = { 4, 0, 0 }, head = { -30, 0, 0 }, squash = 1.03 }),
} })

-- Both knees to the chest, fists up: a hop with glee.
clip("small_Jump_02", { length = .55, floats = true, speed = 6, base = ready, events = { { 0, "Footstep" } }, keys = {
    { at = 0, hips = { 10, 0, 0 }, chest = { -4, 0, 0 }, head = { -24, 0, 0 }, squash = 1.08,
      thigh = { .1, -1, -.2 }, shin = { 0, -1, -.35 }, foot = { 0, -1, .3 }, arm = { .55, .3, .5 }, forearm = { .3, .9, .3 } },
    { at = .42, move = { 0, .12, 0 }, hips = { 22, 26, 10 }, chest = { 10, 10, 0 }, head = { -40, -20, 0 }, squash = .95,
      thigh = { .45, .10, .90 }, shin = { .05, -.9, -.55 }, foot = { .05, -.6, .8 }, arm = { .75, .55, .1 }, forearm = { .35, .95, .2 } },
    with(reachDown, { at = 1, move = { 0, 0, 0 }, hips = { 14, 0, 0 }, chest = { 4, 0, 0 }, head = { -30, 0, 0 }, squash = 1.03 }),
} })

-- The end of every flight: feet first, arms wide, eyes on the ground.
local function falling(more)
    return with(with(reachDown, { hips = { 12, 0, 0 }, chest = { 4, 0, 0 }, head = { -10, 0, 0 }, move = { 0, 0, 0 }, squash = 1.04 }), more)
end

-- Kicks off the wall and goes over backwards, arched like a bow, then small.
clip("backFlip_Falling_Start", { length = .8, floats = true, speed = 1, base = ready, events = { { 0, "ClimbStep" } }, keys = {
    { at = 0, spin = { 0, 0, 0 }, hips = { 10, 0, 0 }, chest = { 0, 0, 0 }, head = { -20, 0, 0 }, squash = .94,
      thigh = { .2, -.4, .8 }, shin = { 0, -.7, .7 }, foot = { 0, .8, .6 }, arm = { .5, .2, .8 }, forearm = { .2, .5, .8 } },
    { at = .22, spin = { -70, 0, 0 }, move = { 0, .2, 0 }, hips = { -14, 0, 0 }, chest = { -24, 0, 0 }, head = { -26, 0, 0 }, squash = 1.1,
      thigh = { .18, -1, -.15 }, shin = { .05, -.9, -.4 }, foot = { 0, -1, .1 }, arm = { .65, .85, -.2 }, forearm = { .45, .95, -.2 } },
    with(tuck, { at = .5, spin = { -215, 0, 0 }, move = { 0, .3, 0 }, hips = { 20, 0, 0 }, chest = { 24, 0, 0 }, head = { 4, 0, 0 }, squash = .95 }),
    falling { at = .82, spin = { -352, 0, 0 } },
    { at = 1, spin = { -360, 0, 0 }, arm = { .92, .10, -.20 } },
} })

-- A: a cannonball that spins twice.
clip("frontFlip_Falling_Start_A", { length = .9, floats = true, speed = 3, base = ready, events = { { 0, "Footstep" } }, keys = {
    { at = 0, spin = { 0, 0, 0 }, hips = { 10, 0, 0 }, chest = { -8, 0, 0 }, head = { -16, 0, 0 }, squash = 1.08,
      thigh = { .1, -1, -.3 }, shin = { 0, -1, -.5 }, foot = { 0, -1, .2 }, arm = { .6, .8, .3 }, forearm = { .4, .9, .4 } },
    with(tuck, { at = .2, spin = { 110, 0, 0 }, move = { 0, .25, 0 }, hips = { 24, 0, 0 }, chest = { 30, 0, 0 }, head = { 14, 0, 0 }, squash = .95 }),
    with(tuck, { at = .72, spin = { 640, 0, 0 }, move = { 0, .2, 0 }, hips = { 24, 0, 0 }, chest = { 28, 0, 0 }, head = { 10, 0, 0 }, ease = "linear" }),
    falling { at = .9, spin = { 726, 0, 0 } },
    { at = 1, spin = { 720, 0, 0 } },
} })

-- B: stretched out, once over and once round himself.
local long = { thigh = { .06, -1, 0 }, shin = { .02, -1, -.08 }, foot = { 0, -1, .2 } }
clip("frontFlip_Falling_Start_B", { length = .9, floats = true, speed = 3, base = ready, events = { { 0, "Footstep" } }, keys = {
    with(long, { at = 0, spin = { 0, 0, 0 }, hips = { 4, 0, 0 }, chest = { -8, 0, 0 }, head = { -10, 0, 0 }, squash = 1.06,
      arm = { .5, .9, .1 }, forearm = { .35, 1, .1 } }),
    with(long, { at = .22, spin = { 70, 0, 0 }, move = { 0, .25, 0 }, hips = { 0, 40, 0 }, chest = { -6, 0, 0 }, head = { -6, 0, 0 }, squash = 1.08,
      arm = { .75, -.3, .6 }, forearm = { -.85, .25, .5 } }),
    with(long, { at = .66, spin = { 270, 0, 0 }, move = { 0, .25, 0 }, hips = { 0, 340, 0 }, chest = { -4, 0, 0 },
      arm = { .75, -.3, .6 }, forearm = { -.85, .25, .5 }, ease = "linear" }),
    falling { at = .88, spin = { 354, 0, 0 }, hips = { 12, 360, 0 } },
    { at = 1, spin = { 360, 0, 0 } },
} })

-- C: a cartwheel on nothing but air.
clip("frontFlip_Falling_Start_C", { length = .85, floats = true, speed = 3, base = ready, events = { { 0, "Footstep" } }, keys = {
    { at = 0, spin = { 0, 0, 0 }, hips = { 8, 0, 0 }, chest = { 0, 0, 8 }, head = { -16, 0, 0 }, squash = 1.06,
      thigh = { .1, -1, -.2 }, arm = { .6, .8, .2 }, forearm = { .4, .95, .2 } },
    { at = .25, spin = { 20, 30, -90 }, move = { 0, .3, 0 }, chest = { -4, 0, -6 }, head = { -20, 0, 0 },
      thigh = { .85, -.6, .1 }, shin = { .80, -.6, 0 }, foot = { .6, -.7, .2 }, arm = { .75, .65, 0 }, forearm = { .7, .7, 0 } },
    { at = .6, spin = { 20, 30, -260 }, move = { 0, .3, 0 }, ease = "linear",
      thigh = { .85, -.6, .1 }, shin = { .80, -.6, 0 }, foot = { .6, -.7, .2 }, arm = { .75, .65, 0 }, forearm = { .7, .7, 0 } },
    falling { at = .86, spin = { 0, 0, -366 } },
    { at = 1, spin = { 0, 0, -360 } },
} })

-- D: a diver. Head first with his arms ahead, and only just in time round again.
clip("frontFlip_Falling_Start_D", { length = .95, floats = true, speed = 6, base = ready, events = { { 0, "Footstep" } }, keys = {
    { at = 0, spin = { 0, 0, 0 }, hips = { 12, 0, 0 }, chest = { 0, 0, 0 }, head = { -20, 0, 0 }, squash = 1.08,
      thigh = { .1, -1, -.3 }, shin = { 0, -1, -.4 }, arm = { .4, .6, .8 }, forearm = { .2, .8, .6 } },
    with(long, { at = .22, spin = { 78, 0, 0 }, move = { 0, .35, 0 }, hips = { -8, 0, 0 }, chest = { -16, 0, 0 }, head = { -34, 0, 0 }, squash = 1.12,
      arm = { .22, 1, .05 }, forearm = { -.02, 1, .05 }, hand = { 0, 1, 0 } }),
    with(long, { at = .52, spin = { 104, 0, 0 }, move = { 0, .35, 0 }, hips = { -6, 0, 0 }, chest = { -14, 0, 0 }, head = { -30, 0, 0 }, squash = 1.1,
      arm = { .22, 1, .05 }, forearm = { -.02, 1, .05 }, hand = { 0, 1, 0 }, ease = "linear" }),
    with(tuck, { at = .68, spin = { 210, 0, 0 }, move = { 0, .2, 0 }, hips = { 24, 0, 0 }, chest = { 26, 0, 0 }, head = { 8, 0, 0 }, squash = .96 }),
    falling { at = .9, spin = { 364, 0, 0 } },
    { at = 1, spin = { 360, 0, 0 } },
} })

-- E: a star, flat on the air, that turns like a propeller.
clip("frontFlip_Falling_Start_E", { length = .95, floats = true, speed = 3, base = ready, events = { { 0, "Footstep" } }, keys = {
    { at = 0, spin = { 0, 0, 0 }, hips = { 10, 0, 0 }, chest = { 0, 0, 0 }, head = { -20, 0, 0 }, squash = 1.06,
      thigh = { .2, -1, -.2 }, shin = { 0, -1, -.3 }, arm = { .6, .7, .3 }, forearm = { .4, .9, .3 } },
    { at = .22, spin = { 80, 40, 0 }, move = { 0, .4, 0 }, hips = { -10, 0, 0 }, chest = { -14, 0, 0 }, head = { -36, 0, 0 },
      thigh = { .75, -.75, -.1 }, shin = { .70, -.75, -.1 }, foot = { .5, -.8, .2 }, arm = { .80, .60, -.1 }, forearm = { .72, .70, -.1 }, hand = { .7, .7, 0 } },
    { at = .72, spin = { 80, 330, 0 }, move = { 0, .35, 0 }, hips = { -10, 0, 0 }, chest = { -14, 0, 0 }, head = { -36, 0, 0 }, ease = "linear",
      thigh = { .75, -.75, -.1 }, shin = { .70, -.75, -.1 }, foot = { .5, -.8, .2 }, arm = { .80, .60, -.1 }, forearm = { .72, .70, -.1 }, hand = { .7, .7, 0 } },
    falling { at = .92, spin = { -4, 360, 0 } },
    { at = 1, spin = { 0, 360, 0 } },
} })

-- Comes down backwards: one hand on the ground, the other flung out, a long skid, and up.
clip("backFlipLanding", { length = .5, base = ready, events = { { .02, "Land" }, { 1, "ChangeStateToIdle", 1 } }, keys = {
    with(reachDown, { at = 0, move = { 0, -.18, 0 }, hips = { 16, 0, 0 }, chest = { 6, 0, 0 }, head = { -16, 0, 0 }, squash = 1.02,
      stepR = { .34, 0, -.34 }, stepL = { -.24, 0, .26 } }),
    { at = .2, move = { 0, -.50, -.08 }, hips = { 48, 12, 0 }, chest = { 18, 10, 0 }, head = { -66, -14, 0 }, squash = .96, ease = "out",
      thigh = { .8, -.3, .6 }, armR = { .35, -1, .45 }, forearmR = { .0, -1, .25 }, handR = { 0, -.6, .8 },
      armL = { -.85, .45, -.40 }, forearmL = { -.70, .80, -.35 }, handL = { -.5, .8, -.3 } },
    { at = .55, move = { 0, -.46, -.06 }, hips = { 42, 10, 0 }, chest = { 16, 10, 0 }, head = { -62, -12, 0 }, squash = .98,
      armL = { -.90, .55, -.20 } },
    { at = 1, move = { 0, -.05, 0 }, hips = { 6, -10, 0 }, chest = { 0, 8, 0 }, head = { -18, 6, 0 }, squash = 1,
      stepR = { .12, 0, -.18 }, stepL = { -.12, 0, .16 }, arm = ready.arm, forearm = ready.forearm, hand = ready.hand, thigh = ready.thigh },
} })

-- The last two steps out of a landing, at full speed.
local function runOut(from)
    return { at = from, stepR = { .02, 0, .10, 0 }, stepL = { 0, .30, -.30, 0 }, footR = { .1, 0, 1 }, footL = { -.1, -1, 0 } },
           { at = from + .11, stepR = { .02, 0, -.75, 0 }, stepL = { 0, .28, .30, 0 }, footR = { .1, -.6, .85 }, ease = "linear" },
           { at = 1, stepR = { .08, .20, -.70, 0 }, stepL = { -.06, 0, .24, 0 }, footR = { .1, -1, -.2 }, footL = { -.1, .05, 1 } }
end

-- A: over the shoulder, as small as he gets, and out of it at a run.
local rollOut, rollPush, rollEnd = runOut(.72)
clip("frontFlipLanding_A", { length = .6, speed = 6, base = ready,
    events = { { .02, "Land" }, { .74, "Footstep" }, { 1, "ChangeStateToIdle", 0 } }, keys = {
    with(reachDown, { at = 0, spin = { 0, 0, 0 }, move = { 0, -.18, 0 }, hips = { 22, 0, 0 }, chest = { 8, 0, 0 }, head = { -14, 0, 0 }, squash = 1,
      step = { .06, 0, 0, 1 } }),
    with(tuck, { at = .18, spin = { 62, 0, 14 }, move = { 0, -1, 0 }, hips = { 34, 0, 0 }, chest = { 34, 0, 0 }, head = { 26, 0, 0 }, squash = 1,
      arm = { .5, .3, .9 }, forearm = { .1, .6, .8 }, step = { .06, 0, 0, 1 } }),
    with(tuck, { at = .56, spin = { 290, 0, 8 }, move = { 0, -1, 0 }, hips = { 30, 0, 0 }, chest = { 34, 0, 0 }, head = { 26, 0, 0 }, squash = 1,
      step = { .06, 0, 0, 1 }, ease = "linear" }),
    { at = .72, spin = { 360, 0, 0 }, move = { 0, -.36, 0 }, hips = { 36, 0, 0 }, chest = { 14, 0, 0 }, head = { -46, 0, 0 }, squash = .97,
      arm = { .85, -.2, .2 }, forearm = { .7, -.1, .6 }, hand = ready.hand },
    rollOut, rollPush, rollEnd,
    { at = 1, spin = { 360, 0, 0 }, move = { 0, -.08, 0 }, hips = { 20, 0, 0 }, chest = { 4, 0, 0 }, head = { -36, 0, 0 }, squash = 1,
      arm = ready.arm, forearm = ready.forearm, hand = ready.hand },
} })

-- B: onto his hands, legs over, and on.
local springOut, springPush, springEnd = runOut(.74)
clip("frontFlipLanding_B", { length = .6, speed = 6, base = ready,
    events = { { .02, "Land" }, { .3, "ClimbStep" }, { .76, "Footstep" }, { 1, "ChangeStateToIdle", 0 } }, keys = {
    with(reachDown, { at = 0, spin = { 0, 0, 0 }, move = { 0, -.18, 0 }, hips = { 22, 0, 0 }, chest = { 8, 0, 0 }, head = { -14, 0, 0 }, squash = 1,
      step = { .06, 0, 0, 1 } }),
    { at = .16, spin = { 70, 0, 0 }, move = { 0, -.30, 0 }, hips = { 20, 0, 0 }, chest = { 10, 0, 0 }, head = { -30, 0, 0 }, squash = .96,
      arm = { .25, 1, .25 }, forearm = { .05, 1, .10 }, hand = { 0, .5, -.9 },
      thighR = { .2, -1, -.4 }, shinR = { .1, -1, -.3 }, thighL = { -.3, -.6, .7 }, shinL = { -.1, -1, .1 }, foot = { 0, -1, .3 }, step = { .06, 0, 0, 1 } },
    { at = .40, spin = { 190, 0, 0 }, move = { 0, .35, 0 }, hips = { -8, 0, 0 }, chest = { -10, 0, 0 }, head = { -34, 0, 0 }, squash = 1.05,
      arm = { .25, 1, .05 }, forearm = { .05, 1, 0 }, hand = { 0, .4, -.9 },
      thighR = { .35, -.8, -.6 }, shinR = { .2, -.8, -.6 }, thighL = { -.35, -.7, .75 }, shinL = { -.2, -.6, .6 }, foot = { 0, -1, .1 }, step = { .06, 0, 0, 1 }, ease = "linear" },
    { at = .74, spin = { 360, 0, 0 }, move = { 0, -.30, 0 }, hips = { 30, 0, 0 }, chest = { 10, 0, 0 }, head = { -42, 0, 0 }, squash = .96,
      arm = { .80, .50, .1 }, forearm = { .7, .6, .3 }, hand = ready.hand, thigh = ready.thigh, shin = ready.shin },
    springOut, springPush, springEnd,
    { at = 1, spin = { 360, 0, 0 }, move = { 0, -.08, 0 }, hips = { 20, 0, 0 }, chest = { 4, 0, 0 }, head = { -36, 0, 0 }, squash = 1,
      arm = ready.arm, forearm = ready.forearm, hand = ready.hand },
} })
