-- His great moments: how he arrives, wins, opens chests, is hit, and falls.
local wide = { arm = { .95, .30, 0 }, forearm = { .90, .45, .05 }, hand = { .8, .5, .1 },
               thigh = { .70, -.75, -.10 }, shin = { .62, -.70, -.30 }, foot = { .5, -.8, .2 } }
local fists = { arm = { .55, .80, .10 }, forearm = { .25, 1, .15 }, hand = { .1, 1, .2 } }
local akimbo = { arm = { .90, -.50, -.25 }, forearm = { -.72, -.60, .35 }, hand = { -.6, -.6, .5 } }
local atEase = { arm = ready.arm, forearm = ready.forearm, hand = ready.hand }
local function turned(hips, chest, head, more)
    local pose = { hips = hips, chest = chest, head = head }
    for _, part in ipairs(more) do pose = with(pose, part) end
    return pose
end

-- Falls like a star, tumbles over, hits the ground with a fist and gets up as if it were nothing. He falls for 1.58 s.
clip("playerIntroAnim", { length = 2, base = ready, events = { { .79, "Land" } }, keys = {
    turned({ -8, 0, 0 }, { -14, 0, 0 }, { -34, 0, 0 }, { wide, { at = 0, spin = { 78, -50, 0 }, move = { 0, .3, 0 }, step = { .1, 0, 0, 1 } } }),
    turned({ -12, 0, 0 }, { -18, 0, 0 }, { -38, 0, 0 }, { wide, { at = .40, spin = { 84, 60, 6 }, move = { 0, .3, 0 }, step = { .1, 0, 0, 1 }, ease = "linear",
        armR = { .85, .50, -.10 }, armL = { -.95, .05, .05 } } }),
    { at = .58, spin = { 230, 30, 0 }, move = { 0, .3, 0 }, hips = { 24, 0, 0 }, chest = { 28, 0, 0 }, head = { 10, 0, 0 }, step = { .1, 0, 0, 1 },
      thigh = { .25, .25, 1 }, shin = { .02, -1, -.45 }, foot = { 0, -.8, .5 }, arm = { .5, -.75, .6 }, forearm = { -.3, -.55, .85 } },
    { at = .74, spin = { 356, 0, 0 }, move = { 0, .12, 0 }, hips = { 8, 0, 0 }, chest = { 0, 0, 0 }, head = { -10, 0, 0 }, step = { .1, 0, 0, 1 }, squash = 1.08,
      thigh = { .2, -.9, .4 }, shin = { .1, -1, 0 }, foot = { .15, .1, 1 }, arm = { .8, .6, -.1 }, forearm = { .7, .8, 0 } },
    { at = .79, spin = { 360, 0, 0 }, move = { 0, -.52, .05 }, hips = { 50, 14, 0 }, chest = { 18, 12, 0 }, head = { -30, -10, 0 }, squash = .93, ease = "in",
      stepR = { .32, 0, -.30, 0 }, stepL = { -.24, 0, .34, 0 }, thigh = { .8, -.3, .6 }, foot = { .4, 0, 1 },
      armR = { .30, -1, .45 }, forearmR = { 0, -1, .25 }, handR = { 0, -.8, .6 }, armL = { -.80, .45, -.50 }, forearmL = { -.60, .80, -.45 } },
    { at = .86, move = { 0, -.48, .05 }, head = { -72, -14, 0 }, squash = 1 },
    turned({ -6, -16, 0 }, { -12, 8, 0 }, { -22, 12, 0 }, { akimbo, { at = .96, move = { 0, .02, 0 }, squash = 1.03,
        stepR = { .22, 0, -.06, 0 }, stepL = { -.20, 0, .10, 0 }, thigh = ready.thigh } }),
    { at = 1, spin = { 360, 0, 0 }, move = { 0, -.01, 0 }, squash = 1 },
} })

-- Hops from foot to foot with both fists in the air.
clip("winAnim_A", { length = 1.8, base = grounded, events = { { .29, "Land" }, { .51, "Land" }, { .73, "Land" } }, keys = {
    { at = .08, move = { 0, -.26, 0 }, hips = { 24, 0, 0 }, chest = { 10, 0, 0 }, head = { -40, 0, 0 }, squash = .94,
      arm = { .75, -.7, -.4 }, forearm = { .6, -.6, -.3 } },
    with(fists, { at = .20, move = { .10, .32, 0 }, hips = { -6, 14, -10 }, chest = { -12, 0, -8 }, head = { -24, 0, 12 }, squash = 1.07,
      stepR = { .22, .34, 0 }, stepL = { -.10, .55, .20 }, foot = { .2, -.6, .8 }, ease = "out" }),
    { at = .30, move = { .06, -.16, 0 }, hips = { 12, 8, -8 }, squash = .95, stepR = { .22, 0, 0 }, stepL = { -.12, .42, .20 }, footR = { .2, 0, 1 }, ease = "in" },
    { at = .41, move = { -.10, .32, 0 }, hips = { -6, -14, 10 }, chest = { -12, 0, 8 }, head = { -24, 0, -12 }, squash = 1.07,
      stepR = { .10, .55, .20 }, stepL = { -.22, .34, 0 }, foot = { .2, -.6, .8 }, ease = "out" },
    { at = .52, move = { -.06, -.16, 0 }, hips = { 12, -8, 8 }, squash = .95, stepR = { .12, .42, .20 }, stepL = { -.22, 0, 0 }, footL = { -.2, 0, 1 }, ease = "in" },
    { at = .63, move = { 0, .45, 0 }, hips = { -12, 0, 0 }, chest = { -18, 0, 0 }, head = { -16, 0, 0 }, squash = 1.1,
      stepR = { .44, .55, -.20 }, stepL = { -.44, .55, -.20 }, foot = { .4, -.8, .3 }, arm = { .80, .65, .05 }, forearm = { .72, .75, .05 }, ease = "out" },
    { at = .74, move = { 0, -.24, 0 }, hips = { 20, 0, 0 }, chest = { 8, 0, 0 }, head = { -40, 0, 0 }, squash = .92,
      step = { .20, 0, 0 }, foot = { .3, 0, 1 }, arm = { .85, .1, .2 }, forearm = { .7, .6, .2 }, ease = "in" },
    with(atEase, { at = 1, move = { 0, -.03, 0 }, hips = { 6, -10, 0 }, chest = { 0, 8, 0 }, head = { -18, 6, 0 }, squash = 1,
      stepR = grounded.stepR, stepL = grounded.stepL }),
} })

-- Spins on one heel, stops dead and points at the sky.
clip("winAnim_B", { length = 1.8, base = grounded, events = { { .45, "Footstep" } }, keys = {
    { at = .10, spin = { 0, 40, 0 }, move = { 0, -.16, 0 }, hips = { 12, 0, 0 }, chest = { 4, 30, 0 }, head = { -24, 0, 0 },
      armR = { .7, -.2, .6 }, forearmR = { -.2, 0, 1 }, armL = { -.8, -.3, .4 }, forearmL = { .3, -.1, .9 } },
    { at = .14, spin = { 0, 20, 0 }, step = { .02, 0, 0 } },
    { at = .42, spin = { 0, -700, 0 }, move = { -.15, .03, 0 }, hips = { 0, 0, 0 }, chest = { 0, 0, 0 }, head = { -14, 0, 0 }, squash = 1.05,
      arm = { .35, -.5, .8 }, forearm = { -.7, .1, .6 }, stepR = { -.05, .34, .12 }, stepL = { .06, 0, 0 }, ease = "linear" },
    { at = .52, spin = { 0, -726, 0 }, move = { .06, -.20, 0 }, hips = { -4, 10, -14 }, chest = { -12, -10, -10 }, head = { -26, 14, 10 }, squash = .96,
      stepR = { .42, 0, .10 }, stepL = { -.14, 0, -.10 }, armR = { .50, 1, .10 }, forearmR = { .45, 1, .10 }, handR = { .4, 1, .1 },
      armL = { -.90, -.50, -.25 }, forearmL = { .72, -.60, .35 }, handL = { .6, -.6, .5 }, ease = "over" },
    { at = .66, move = { .06, -.13, 0 }, head = { -32, 10, 8 }, squash = 1 },
    { at = .82, spin = { 0, -720, 0 }, move = { .05, -.16, 0 }, armR = { .58, 1, .05 }, forearmR = { .50, 1, .05 } },
    with(atEase, { at = 1, spin = { 0, -720, 0 }, move = { 0, -.03, 0 }, hips = { 6, -10, 0 }, chest = { 0, 8, 0 }, head = { -18, 6, 0 },
      stepR = grounded.stepR, stepL = grounded.stepL }),
} })

-- Flexes one arm, kisses it, flexes the other, and laughs at himself.
clip("winAnim_C", { length = 2, base = with(grounded, { stepR = { .24, 0, 0 }, stepL = { -.24, 0, .06 } }), keys = {
    { at = .07, move = { 0, -.10, 0 }, hips = { 14, 0, 0 }, chest = { 8, 0, 0 }, head = { -26, 0, 0 }, arm = { .7, -.7, .3 }, forearm = { .2, -.6, .7 } },
    { at = .18, move = { .14, -.14, 0 }, hips = { -4, -14, -8 }, chest = { -10, -10, -6 }, head = { -14, 34, 8 }, squash = 1.03, ease = "over",
      armR = { 1, .12, .05 }, forearmR = { -.15, 1, .05 }, handR = { -.6, .8, .1 }, armL = { -.90, -.50, -.25 }, forearmL = { .72, -.60, .35 }, handL = { .6, -.6, .5 } },
    { at = .30, head = { -4, 62, 10 }, forearmR = { -.35, .95, .1 } },
    { at = .36, head = { -16, 40, 6 }, forearmR = { -.10, 1, .05 } },
    { at = .48, move = { -.14, -.14, 0 }, hips = { -4, 14, 8 }, chest = { -10, 10, 6 }, head = { -14, -34, -8 }, ease = "over",
      armL = { -1, .12, .05 }, forearmL = { .15, 1, .05 }, handL = { .6, .8, .1 }, armR = { .90, -.50, -.25 }, forearmR = { -.72, -.60, .35 }, handR = { -.6, -.6, .5 } },
    { at = .60, head = { -12, -50, -8 } },
    with(akimbo, { at = .70, move = { 0, -.05, 0 }, hips = { -6, 0, 0 }, chest = { -16, 0, 0 }, head = { -36, 0, 0 }, squash = 1.02 }),
    { at = .76, chest = { -8, 0, 0 }, squash = .98 }, { at = .81, chest = { -18, 0, 0 }, squash = 1.03 },
    { at = .86, chest = { -8, 0, 0 }, squash = .98 }, { at = .90, chest = { -14, 0, 0 }, head = { -30, 0, 0 }, squash = 1.01 },
    with(atEase, { at = 1, move = { 0, -.03, 0 }, hips = { 6, -10, 0 }, chest = { 0, 8, 0 }, head = { -18, 6, 0 }, squash = 1 }),
} })

-- Bends down, heaves, and holds it up for all to see until he is told to go on.
clip("OpenChest", { length = 1, base = with(grounded, { stepR = { .20, 0, -.04 }, stepL = { -.20, 0, .06 } }), events = { { .42, "Raise" } }, keys = {
    { at = .20, move = { 0, -.42, -.05 }, hips = { 46, 0, 0 }, chest = { 20, 0, 0 }, head = { -46, 0, 0 }, squash = .95,
      thigh = { .8, -.3, .6 }, arm = { .35, -.75, .70 }, forearm = { .0, -.55, .85 }, hand = { -.2, -.3, .9 } },
    { at = .30, move = { 0, -.46, -.05 }, squash = .92 },
    { at = .46, move = { 0, .02, 0 }, hips = { -8, 0, 0 }, chest = { -18, 0, 0 }, head = { -30, 0, 0 }, squash = 1.08, ease = "over",
      thigh = ready.thigh, arm = { .50, .90, .15 }, forearm = { .05, 1, .10 }, hand = { -.3, 1, .1 } },
    { at = .62, move = { 0, -.09, 0 }, hips = { -2, 0, -5 }, chest = { -14, 0, -4 }, squash = .98 },
    { at = .80, move = { 0, -.04, 0 }, hips = { -4, 0, 5 }, chest = { -15, 0, 4 }, squash = 1.01 },
    { at = 1, move = { 0, -.04, 0 }, hips = { -4, 0, 0 }, chest = { -14, 0, 0 }, head = { -32, 0, 0 }, squash = 1 },
} })

-- Stands stiff as a board, tips over backwards, bounces once, and one foot twitches.
clip("dead", { length = 1.6, base = ready, events = { { .44, "Land" }, { .56, "Land" } }, keys = {
    { at = .05, spin = { 0, 0, 0 }, hips = { 16, 0, 0 }, chest = { 20, 0, 0 }, head = { 10, 0, 0 }, squash = .90, arm = { .6, -.4, .7 }, forearm = { .1, .1, 1 } },
    { at = .16, spin = { 4, 0, 0 }, hips = { -4, 0, 0 }, chest = { -4, 0, 0 }, head = { -6, 0, 0 }, squash = 1.08, ease = "out",
      thigh = { .05, -1, 0 }, shin = { .03, -1, 0 }, foot = { .3, .1, 1 }, arm = { .55, -1, .05 }, forearm = { .50, -1, .05 }, hand = { .9, -.4, .1 } },
    { at = .25, spin = { -5, 0, 3 }, head = { -6, 0, 14 }, squash = 1 },
    { at = .44, spin = { -80, 0, 0 }, hips = { -4, 0, 0 }, chest = { 0, 0, 0 }, head = { 12, 0, 0 }, ease = "in",
      thigh = { .08, -1, .10 }, shin = { .04, -1, .05 }, foot = { .3, .1, 1 } },
    { at = .50, spin = { -82, 0, 0 }, move = { 0, .16, 0 }, hips = { 14, 0, 0 }, thigh = { .35, -.8, .6 }, shin = { .2, -1, .3 }, arm = { .9, -.1, .5 }, forearm = { .8, .1, .6 }, ease = "out" },
    { at = .57, spin = { -81, 0, 0 }, move = { 0, 0, 0 }, hips = { 0, 0, 0 }, head = { -4, 18, 0 }, ease = "in",
      thigh = { .45, -.9, -.08 }, shin = { .35, -1, -.04 }, foot = { .6, .3, .8 }, arm = { .95, .25, -.10 }, forearm = { .9, .4, -.10 }, hand = { .8, .5, 0 } },
    { at = .72, thighR = { .45, -.9, -.08 }, shinR = { .35, -1, -.04 }, footR = { .6, .3, .8 } },
    { at = .78, thighR = { .45, -.8, .45 }, shinR = { .35, -1, .30 }, footR = { .5, .8, .6 } },
    { at = .84, thighR = { .45, -.9, -.08 }, shinR = { .35, -1, -.04 }, footR = { .6, .3, .8 } },
    { at = .89, thighR = { .45, -.85, .25 }, shinR = { .35, -1, .15 } },
    { at = 1, spin = { -81, 0, 0 }, thighR = { .45, -.9, -.08 }, shinR = { .35, -1, -.04 }, footR = { .6, .3, .8 } },
} })

-- Shoulders, arms and hair all hang. He sighs, and can't believe it.
clip("lost", { length = 3.2, loops = true, base = with(grounded, { stepR = { .16, 0, .02 }, stepL = { -.14, 0, -.04 },
    arm = { .42, -1, .22 }, forearm = { .12, -1, .34 }, hand = { 0, -1, .3 } }), keys = {
    { at = 0, move = { 0, -.14, 0 }, hips = { 12, 0, 0 }, chest = { 24, 0, 0 }, head = { -22, -10, 6 }, squash = .97 },
    { at = .18, move = { 0, -.05, 0 }, hips = { 4, 0, 0 }, chest = { 8, 0, 0 }, head = { -30, 0, 0 }, squash = 1.04 },
    { at = .36, move = { 0, -.17, 0 }, hips = { 15, 0, 0 }, chest = { 30, 0, 0 }, head = { -16, 0, -4 }, squash = .95, ease = "out" },
    { at = .52, head = { -20, 20, -6 } },
    { at = .66, head = { -20, -20, 4 } },
    { at = .80, head = { -20, 14, -4 } },
} })

-- Both are played over his chest, arms and head, whatever the legs do.
clip("Hit", { length = .4, base = grounded, keys = {
    { at = 0, chest = { 0, 8, 0 }, head = { -18, 6, 0 } },
    { at = .18, chest = { -38, 22, 10 }, head = { -34, -22, -14 }, ease = "out",
      arm = { .80, .25, .45 }, forearm = { .35, .75, .55 }, hand = { .2, .9, .4 } },
    { at = .38, chest = { -30, 16, 8 } },
    { at = .68, chest = { 12, -4, -4 }, head = { -24, 10, 6 } },
    with(atEase, { at = 1, chest = { 0, 8, 0 }, head = { -18, 6, 0 } }),
} })
clip("Shoot", { length = .2, base = grounded, keys = {
    { at = 0, chest = { 0, 8, 0 }, head = { -18, 6, 0 } },
    { at = .25, chest = { -9, 8, 0 }, head = { -10, 6, 0 }, arm = { .86, -.34, .10 }, forearm = { .62, .10, .74 }, hand = { .4, .4, .8 }, ease = "out" },
    with(atEase, { at = 1, chest = { 0, 8, 0 }, head = { -18, 6, 0 } }),
} })
