-- Horns first. Whoever sees the top of his head should have left.
local low = { arm = { .90, -.30, -.15 }, forearm = { .60, -.35, .70 }, hand = { .2, -.6, .7 } }

walks(function(pace, sway)
    return { speed = 2.9, leg = .50, length = .80 / pace, down = .32, ahead = .48, wide = .16, lift = .30, sink = .20, bounce = .08 }, low, {
        { at = 0, hips = { 24, 12, 8 }, chest = { 16, -18, -4 }, head = { -34, 6, 8 * sway }, squash = 1.02,
          armR = { .85, -.30, -.50 }, forearmR = { .75, -.45, .35 }, armL = { -.85, -.20, .40 }, forearmL = { -.35, -.20, .90 } },
        { at = .13, hips = { 30, 6, -12 }, chest = { 20, -10, 8 }, head = { -42, 3, 8 * sway }, squash = .93 },
        { at = .36, hips = { 22, -6, -6 }, squash = 1.03 },
    }
end)

-- One foot scrapes the ground, the head goes down.
clip("DashCharge", { length = .5, base = with(standing, { stepR = { .16, 0, .10 }, stepL = { -.16, 0, .18 } }), keys = {
    with(low, { at = 0, move = { 0, -.16, 0 }, hips = { 22, 0, 0 }, chest = { 14, 0, 0 }, head = { -30, 0, 0 }, squash = 1 }),
    { at = .22, move = { 0, -.20, -.14 }, stepR = { .16, .16, .16 }, hips = { 34, 0, 0 }, chest = { 20, 0, 0 }, head = { -20, 10, 8 }, squash = .95 },
    { at = .42, stepR = { .16, 0, -.50 }, footR = { .1, -.5, .9 }, squash = .92, ease = "in" },
    { at = .58, stepR = { .16, .18, .10 }, footR = { .1, 0, 1 }, head = { -16, -10, -8 } },
    { at = .78, stepR = { .16, 0, -.55 }, footR = { .1, -.5, .9 }, move = { 0, -.26, -.24 }, squash = .88, ease = "in",
      arm = { .85, 0, -.60 }, forearm = { .60, .10, -.80 } },
    { at = 1, hips = { 42, 0, 0 }, chest = { 24, 0, 0 }, head = { -18, 0, 0 }, squash = .86 },
} })

clip("Dash", { length = .66, rounds = 2, loops = true, mirrored = true, speed = 17, base = with(standing, {
    arm = { .75, -.25, -.75 }, forearm = { .55, -.15, -.90 }, hand = { .3, 0, -1 } }), keys = {
    { at = 0, move = { 0, -.20, 0 }, hips = { 50, 8, 4 }, chest = { 26, -10, 0 }, head = { -30, 0, 5 }, squash = .96,
      stepR = { .10, 0, .60 }, footR = { .1, 0, 1 } },
    { at = .18, stepR = { .10, 0, -.85 }, footR = { .1, -.8, .6 }, ease = "linear" },
    { at = .25, move = { 0, .02, 0 }, squash = 1.04 },
    { at = .45, stepR = { .10, .50, -.80 }, footR = { .1, -1, -.2 } },
    { at = .80, stepR = { .10, .45, .55 }, footR = { .1, 0, 1 } },
} })

-- Heels in the ground, arms flailing, eyes rolling.
clip("DashEnd", { length = .35, base = with(standing, low), keys = {
    { at = 0, step = { .16, 0, .40 }, foot = { .1, .4, 1 }, move = { 0, -.20, 0 }, hips = { 30, 0, 0 }, chest = { 16, 0, 0 }, head = { -34, 0, 0 }, squash = .95 },
    { at = .30, move = { 0, -.22, -.20 }, hips = { -22, 0, 0 }, chest = { -20, 0, 0 }, head = { -10, 14, 14 }, squash = 1.05, ease = "out",
      arm = { .80, .50, .40 }, forearm = { .60, .70, .50 } },
    { at = 1, step = { .16, 0, 0 }, foot = { .1, 0, 1 }, move = { 0, -.14, 0 }, hips = { 20, 0, 0 }, chest = { 12, 0, 0 }, head = { -34, 0, 0 }, squash = 1,
      arm = low.arm, forearm = low.forearm },
} })

-- One last charge, into the ground. The horns stay where they are, the legs hear of it later.
clip("Die_03", { length = 1, base = with(standing, low), keys = {
    { at = 0, spin = { 0, 0, 0 }, move = { 0, 0, 0 }, hips = { 20, 0, 0 }, chest = { 12, 0, 0 }, head = { -30, 0, 0 }, squash = 1 },
    { at = .10, hips = { 34, 0, 0 }, chest = { 20, 0, 0 }, head = { -6, 0, 0 }, squash = .86, ease = "out" },
    { at = .26, spin = { 80, 0, 0 }, move = { 0, .8, .9 }, hips = { 10, 0, 0 }, squash = 1.08, ease = "out",
      arm = { .90, .10, -.30 }, forearm = { .85, .10, -.45 }, thigh = { .25, -.9, -.3 }, shin = { .10, -1, -.3 } },
    { at = .42, spin = { 172, 0, 0 }, move = { 0, -.35, 1.9 }, hips = { 0, 0, 0 }, chest = { 0, 0, 0 }, head = { 0, 0, 0 }, squash = .86, ease = "in",
      arm = { .95, .30, .10 }, forearm = { .85, .55, .10 }, thigh = { .20, -1, .10 }, shin = { .05, -1, .10 } },
    { at = .49, squash = 1.08, thighR = { .20, -.8, .6 }, thighL = { -.20, -.8, -.6 } },
    { at = .56, squash = 1, thighR = { .20, -.8, -.6 }, thighL = { -.20, -.8, .6 } },
    { at = .63, thighR = { .20, -.8, .6 }, thighL = { -.20, -.8, -.6 } },
    { at = .70, thighR = { .20, -.9, -.4 }, thighL = { -.20, -.9, .4 }, shin = { .05, -1, .10 } },
    { at = .86, spin = { 176, 0, 0 }, thigh = { .75, -.55, .25 }, shin = { .60, .80, .20 }, foot = { .4, .8, .5 }, ease = "in" },
    { at = .92, shin = { .50, .70, .25 } },
    { at = .97, thigh = { .75, -.55, .25 }, shin = { .60, .80, .20 }, foot = { .4, .8, .5 } },
} })
