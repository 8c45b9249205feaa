-- Broad and slow: the body rolls from side to side, and the ground feels each step.
local broad = with(standing, {
    thigh = { .18, -1, .08 }, shin = { .05, -1, -.10 }, foot = { .25, 0, 1 },
    arm = { .85, -.50, .15 }, forearm = { .55, -.70, .50 }, hand = { .25, -.85, .50 },
})

clip("Idle", { length = 1.5, loops = true, base = broad, keys = {
    { at = 0, hips = { 2, 0, 3 }, chest = { 6, 0, -2 }, head = { -16, 0, 4 } },
    { at = .5, hips = { 2, 0, -3 }, chest = { 11, 0, 2 }, head = { -22, 0, -4 }, squash = .97, arm = { .90, -.40, .15 } },
} })

clip("Run", { length = 1, loops = true, mirrored = true, speed = 2, base = broad, keys = {
    { at = 0, hips = { 8, 12, 8 }, chest = { 8, -16, -4 }, head = { -26, 4, -4 }, squash = 1.03,
      thighR = { .18, -.85, .50 }, shinR = { .05, -1, .10 }, footR = { .2, .2, 1 },
      thighL = { -.16, -.95, -.35 }, shinL = { -.05, -.8, -.6 }, footL = { -.2, -.7, .7 },
      armR = { .80, -.55, -.30 }, forearmR = { .55, -.80, .15 }, armL = { -.75, -.40, .50 }, forearmL = { -.30, -.50, .80 } },
    { at = .12, hips = { 12, 6, -10 }, chest = { 12, -8, 6 }, squash = .92,
      thighR = { .20, -.95, .30 }, shinR = { .06, -1, -.22 }, footR = { .2, 0, 1 },
      thighL = { -.18, -1, -.10 }, shinL = { -.05, -.7, -.7 }, footL = { -.2, -.8, .4 } },
    { at = .30, hips = { 6, -4, -8 }, chest = { 6, 6, 4 }, squash = 1.02,
      thighR = { .14, -1, 0 }, shinR = { .05, -1, -.10 }, footR = { .2, 0, 1 },
      thighL = { -.26, -.85, .42 }, shinL = { -.10, -.92, -.40 }, footL = { -.2, -.3, .9 } },
} })
