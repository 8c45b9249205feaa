-- Quick on his feet, chin up, arms ready for two guns.
local ready = with(standing, {
    thigh = { .16, -1, .10 }, shin = { .06, -1, -.14 }, foot = { .22, 0, 1 },
    arm = { .80, -.55, .20 }, forearm = { .50, -.30, .80 }, hand = { .40, -.20, .90 },
    scarf = { 0, -.80, -.60 }, scarfEnd = { 0, -1, -.35 },
})

clip("idle_A", { length = 1.2, loops = true, base = ready, keys = {
    { at = 0, hips = { 4, -8, 0 }, chest = { 0, 6, 0 }, head = { -16, 4, 0 } },
    { at = .5, hips = { 8, -8, 0 }, chest = { 5, 6, 0 }, head = { -22, 5, 0 }, squash = .97,
      thigh = { .22, -1, .20 }, shin = { .06, -1, -.24 },
      arm = { .86, -.46, .18 }, forearm = { .55, -.20, .80 } },
} })

clip("run_A", { length = .62, loops = true, mirrored = true, speed = 5, base = ready, keys = {
    -- right foot lands
    { at = 0, hips = { 16, 12, 0 }, chest = { 2, -20, 0 }, head = { -30, 8, 0 }, squash = 1.02,
      thighR = { .06, -.80, .62 }, shinR = { .02, -1, .22 }, footR = { .05, .25, 1 },
      thighL = { -.06, -.85, -.55 }, shinL = { -.02, -.55, -.85 }, footL = { -.05, -1, .10 },
      armR = { .70, -.62, -.45 }, forearmR = { .62, -.62, .30 }, handR = { .4, -.4, .8 },
      armL = { -.62, -.55, .55 }, forearmL = { -.10, .12, 1 }, handL = { .1, .2, 1 } },
    -- the body sinks onto it
    { at = .12, hips = { 19, 6, -4 }, chest = { 4, -10, 2 }, squash = .95,
      thighR = { .06, -.90, .42 }, shinR = { .02, -1, -.30 }, footR = { .05, 0, 1 },
      thighL = { -.08, -.95, -.20 }, shinL = { -.02, -.30, -1 }, footL = { -.05, -1, -.40 } },
    -- the left one passes
    { at = .26, hips = { 16, -4, -3 }, chest = { 2, 6, 2 }, squash = 1,
      thighR = { .05, -1, -.08 }, shinR = { .02, -1, -.25 }, footR = { .05, -.10, 1 },
      thighL = { -.08, -.80, .55 }, shinL = { -.02, -.65, -.75 }, footL = { -.05, -.90, .30 } },
    -- and off the ground
    { at = .40, hips = { 13, -10, 0 }, squash = 1.05, move = { 0, .10, 0 },
      thighR = { .06, -.85, -.50 }, shinR = { .02, -.85, -.55 }, footR = { .05, -1, .25 },
      thighL = { -.06, -.50, .88 }, shinL = { -.02, -1, .05 }, footL = { -.05, .10, 1 } },
    { at = .49, move = { 0, .02, 0 } },
} })
