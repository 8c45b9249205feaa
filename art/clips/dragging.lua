-- Bent under his stone, arms almost on the ground.
walks(function(pace, sway)
    return { speed = 2.7, leg = .50, length = .76 / pace, down = .34, ahead = .50, wide = .14, lift = .34, sink = .18, bounce = .06 }, {}, {
        { at = 0, hips = { 34, 14, 10 }, chest = { 18, -20, -4 }, head = { -66, 6, 10 + 8 * sway },
          armR = { .70, -.65, -.35 }, forearmR = { .60, -.35, -.75 }, handR = { .1, -.4, -.9 },
          armL = { -.70, -.35, .60 }, forearmL = { -.25, -.20, .95 }, handL = { -.1, -.6, .8 } },
        { at = .16, hips = { 40, 8, -12 }, chest = { 22, -12, 8 }, head = { -76, 2, -4 + 8 * sway } },
        { at = .36, hips = { 34, -6, -4 }, chest = { 18, 6, 4 } },
    }
end)
-- One long arm comes round with all the weight of the stone behind it.
clip("Attack", { length = 1.1, loops = true, base = with(standing, { stepR = { .16, 0, -.24 }, stepL = { -.16, 0, .24 } }),
    events = { { .48, "MeleeAttack" }, { 1, "AttackEnd" } }, keys = {
    { at = 0, move = { 0, -.22, 0 }, hips = { 38, 0, 0 }, chest = { 18, 0, 0 }, head = { -70, 0, 8 }, squash = 1,
      arm = { .75, -.50, .30 }, forearm = { .35, -.55, .75 }, hand = { .1, -.6, .8 } },
    { at = .34, move = { .08, -.26, -.14 }, hips = { 20, 26, -8 }, chest = { 4, 44, -8 }, head = { -40, -50, 0 }, squash = 1.04, ease = "out",
      armR = { .85, .30, -.60 }, forearmR = { .80, .45, -.50 }, handR = { .6, .7, -.3 } },
    { at = .50, move = { -.06, -.30, .16 }, hips = { 34, -26, 6 }, chest = { 16, -44, 8 }, head = { -66, 50, 0 }, squash = .95, ease = "in",
      armR = { -.20, -.30, .95 }, forearmR = { -.70, -.25, .70 }, handR = { -.8, -.3, .4 } },
    { at = .62, hips = { 36, -30, 6 }, chest = { 16, -50, 8 } },
} })

clip("Idle", { length = 1.5, loops = true, base = with(standing, { stepR = { .14, 0, -.06 }, stepL = { -.14, 0, .12 } }), keys = {
    { at = 0, move = { .05, -.20, 0 }, hips = { 30, 0, 5 }, chest = { 18, 8, -4 }, head = { -62, -10, 10 },
      arm = { .70, -.55, .20 }, forearm = { .30, -.65, .65 }, hand = { .1, -.8, .5 } },
    { at = .5, move = { -.05, -.26, 0 }, hips = { 34, 0, -5 }, chest = { 22, -8, 4 }, head = { -70, 10, -12 }, forearm = { .35, -.55, .75 } },
} })

-- However he goes, he ends face down under his own stone.
local buried = { arm = { .95, .25, -.05 }, forearm = { .9, .45, -.05 }, hand = { .8, .5, 0 },
                 thigh = { .35, -.9, -.03 }, shin = { .25, -1, -.03 }, foot = { .3, -1, .1 } }
local function bury(at, turn)
    return with(buried, { at = at, spin = { 90, turn, 0 }, hips = { 0, 0, 0 }, chest = { 0, 0, 0 }, head = { -14, 20, 0 }, squash = 1, ease = "in" })
end

-- The stone wins.
clip("Die_01", { length = .9, base = standing, keys = {
    { at = 0, hips = { 30, 0, 0 }, chest = { 18, 0, 0 }, head = { -60, 0, 0 } },
    { at = .18, spin = { -10, 0, 0 }, hips = { -10, 0, 0 }, chest = { -16, 0, 0 }, head = { -20, 0, 0 }, squash = 1.06, ease = "out",
      arm = { .7, .6, .5 }, forearm = { .5, .8, .4 } },
    { at = .30, spin = { -6, 0, 8 }, arm = { .7, .6, -.4 }, forearm = { .5, .8, -.4 } },
    { at = .55, spin = { 94, 0, 0 }, hips = { 0, 0, 0 }, chest = { 0, 0, 0 }, head = { -30, 0, 0 }, squash = .88, ease = "in",
      thigh = { .3, -.8, -.6 }, shin = { .2, -.4, -1 } },
    { at = .64, spin = { 88, 0, 0 }, move = { 0, .12, 0 }, squash = 1.04, ease = "out" },
    with(bury(.78, 0), { move = { 0, 0, 0 } }),
} })

-- Once it turns, it turns.
clip("Die_02", { length = 1, base = standing, keys = {
    { at = 0, hips = { 30, 0, 0 }, chest = { 18, 0, 0 }, head = { -60, 0, 0 } },
    { at = .10, spin = { 0, -40, 0 }, hips = { 10, 0, 0 }, chest = { 10, -30, 0 }, head = { -30, 0, 0 } },
    { at = .55, spin = { 10, 700, 0 }, chest = { 0, 0, 0 }, arm = { 1, .1, 0 }, forearm = { 1, .15, 0 }, squash = 1.05, ease = "linear" },
    { at = .76, spin = { 94, 720, 0 }, hips = { 0, 0, 0 }, squash = .88, ease = "in" },
    { at = .83, spin = { 88, 720, 0 }, move = { 0, .10, 0 }, squash = 1.04, ease = "out" },
    with(bury(.94, 720), { move = { 0, 0, 0 } }),
} })

-- Knees, belly, chin, one after the other.
clip("Die_03", { length = 1, base = standing, keys = {
    { at = 0, hips = { 30, 0, 0 }, chest = { 18, 0, 0 }, head = { -60, 0, 0 } },
    { at = .20, hips = { 10, 0, 0 }, chest = { 10, 0, 0 }, head = { -40, 0, 10 }, squash = .86, ease = "in",
      thigh = { .15, -1, .30 }, shin = { .10, -.1, -1 }, foot = { 0, -.3, -1 }, arm = { .6, -.8, 0 }, forearm = { .4, -.9, .1 } },
    { at = .28, squash = 1.04 },
    { at = .48, spin = { 0, 0, 0 }, hips = { 4, 0, 0 }, chest = { 0, 0, 0 }, head = { -30, 0, -14 }, squash = 1 },
    { at = .70, spin = { 93, 0, 0 }, squash = .80, ease = "in" },
    { at = .78, squash = 1.05 },
    bury(.90, 0),
} })
