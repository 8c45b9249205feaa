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

clip("Run", { length = .5, loops = true, speed = 6, base = alert, keys = {
    -- gathered: hind legs far ahead, back round
    { at = 0, hips = { 16, 0, 0 }, chest = { -20, 0, 0 }, head = { -2, 0, 0 }, jaw = { 10, 0, 0 }, squash = .97,
      frontR = { .05, -.80, -.55 }, frontLowR = { .03, -.55, -.85 }, frontL = { -.05, -.90, -.40 }, frontLowL = { -.03, -.50, -.85 },
      backR = { .10, -.70, .72 }, backLowR = { .03, -1, .25 }, backL = { -.10, -.75, .60 }, backLowL = { -.03, -1, .05 },
      tail = { 0, .10, -1 } },
    -- hind legs push
    { at = .25, hips = { 2, 0, 0 }, chest = { -8, 0, 0 }, head = { -4, 0, 0 }, jaw = { 20, 0, 0 },
      frontR = { .05, -.60, .75 }, frontLowR = { .03, -.95, .20 }, frontL = { -.05, -.75, .55 }, frontLowL = { -.03, -.95, -.15 },
      backR = { .08, -.92, -.35 }, backLowR = { .03, -.80, -.55 }, backL = { -.08, -.95, -.20 }, backLowL = { -.03, -.85, -.45 } },
    -- stretched, off the ground
    { at = .45, hips = { -14, 0, 0 }, chest = { 12, 0, 0 }, head = { -6, 0, 0 }, jaw = { 34, 0, 0 }, squash = 1.02, move = { 0, .22, 0 },
      frontR = { .05, -.35, .95 }, frontLowR = { .03, -.45, .90 }, frontL = { -.05, -.55, .85 }, frontLowL = { -.03, -.65, .75 },
      backR = { .08, -.45, -.90 }, backLowR = { .03, -.35, -.95 }, backL = { -.08, -.55, -.82 }, backLowL = { -.03, -.45, -.90 },
      tail = { 0, .55, -.85 } },
    -- front legs take the weight
    { at = .72, hips = { -2, 0, 0 }, chest = { 4, 0, 0 }, head = { -10, 0, 0 }, jaw = { 18, 0, 0 }, move = { 0, 0, 0 }, squash = .95,
      frontR = { .05, -1, .15 }, frontLowR = { .03, -1, -.05 }, frontL = { -.05, -1, .30 }, frontLowL = { -.03, -1, .10 },
      backR = { .10, -.75, -.55 }, backLowR = { .03, -.30, -.95 }, backL = { -.10, -.85, -.35 }, backLowL = { -.03, -.30, -.95 } },
} })
