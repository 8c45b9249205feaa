-- The crowd: it leans into every step, and the arms are there before the legs.
local reaching = with(standing, {
    armR = { .42, -.15, .90 }, forearmR = { .12, .10, 1 }, handR = { .05, -.45, .90 },
    armL = { -.55, -.35, .76 }, forearmL = { -.10, -.15, 1 }, handL = { -.05, -.60, .80 },
})

clip("Idle", { length = 1.4, loops = true, base = standing, keys = {
    { at = 0, hips = { 4, 0, 5 }, chest = { 14, 8, -4 }, head = { -14, -6, 12 }, squash = 1,
      armR = { .45, -.88, .20 }, armL = { -.40, -.85, .35 }, forearm = { .20, -.80, .55 } },
    { at = .5, hips = { 4, 0, -5 }, chest = { 20, -8, 4 }, head = { -20, 6, -14 }, squash = .97,
      armR = { .40, -.85, .38 }, armL = { -.48, -.88, .16 }, forearm = { .24, -.88, .40 } },
} })

clip("Run", { length = .9, loops = true, mirrored = true, speed = 2.5, base = reaching, keys = {
    -- right foot lands, all weight falls on it
    { at = 0, hips = { 14, 12, 4 }, chest = { 10, -16, -4 }, head = { -36, 6, 10 }, squash = 1.03,
      thighR = { .08, -.85, .55 }, shinR = { .04, -1, .15 }, footR = { .10, .25, 1 },
      thighL = { -.10, -.92, -.42 }, shinL = { -.05, -.72, -.72 }, footL = { -.10, -.85, .50 } },
    { at = .12, hips = { 20, 6, -9 }, chest = { 14, -8, 8 }, head = { -42, 2, -6 }, squash = .94,
      thighR = { .12, -.92, .38 }, shinR = { .06, -1, -.30 }, footR = { .12, 0, 1 },
      thighL = { -.12, -.96, -.15 }, shinL = { -.05, -.55, -.85 }, footL = { -.10, -.95, .15 } },
    { at = .28, hips = { 14, -4, -6 }, chest = { 8, 6, 6 }, head = { -34, -4, -10 }, squash = 1.02,
      thighR = { .10, -1, -.02 }, shinR = { .05, -1, -.15 }, footR = { .10, 0, 1 },
      thighL = { -.14, -.85, .45 }, shinL = { -.06, -.85, -.50 }, footL = { -.12, -.50, .85 } },
    { at = .40, hips = { 12, -10, 0 },
      thighR = { .08, -.95, -.28 }, shinR = { .04, -.92, -.42 }, footR = { .10, -.45, .90 },
      thighL = { -.10, -.72, .70 }, shinL = { -.05, -1, -.05 }, footL = { -.10, .15, 1 } },
} })
