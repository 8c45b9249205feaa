-- Bent under his stone, knuckles on the ground, one leg always late.
walks(function(pace, sway)
    return { speed = 2.7, leg = .50, length = .76 / pace, down = .34, ahead = .50, wide = .14, lift = .22, sink = .24, bounce = .06 }, {}, {
        { at = 0, hips = { 40, 14, 10 }, chest = { 20, -20, -4 }, head = { -74, 6, 10 + 8 * sway },
          armR = { .45, -.95, -.30 }, forearmR = { .15, -1, -.10 }, handR = { .1, -.5, -.9 },
          armL = { -.50, -.80, .50 }, forearmL = { -.15, -.90, .55 }, handL = { -.1, -.6, .8 } },
        { at = .16, hips = { 48, 8, -12 }, chest = { 26, -12, 8 }, head = { -86, 2, -4 + 8 * sway } },
        { at = .36, hips = { 40, -6, -4 }, chest = { 18, 6, 4 } },
    }
end)
-- One long arm comes round with all the weight of the stone behind it.
clip("Attack", { length = 1.1, loops = true, base = with(standing, { stepR = { .16, 0, -.24 }, stepL = { -.16, 0, .24 } }),
    events = { { .48, "MeleeAttack" }, { 1, "AttackEnd" } }, keys = {
    { at = 0, move = { 0, -.22, 0 }, hips = { 38, 0, 0 }, chest = { 18, 0, 0 }, head = { -70, 0, 8 }, squash = 1,
      arm = { .45, -.90, .20 }, forearm = { .15, -.95, .30 }, hand = { .1, -.6, .8 } },
    { at = .34, move = { .08, -.26, -.14 }, hips = { 20, 26, -8 }, chest = { 4, 44, -8 }, head = { -40, -50, 0 }, squash = 1.04, ease = "out",
      armR = { .85, .30, -.60 }, forearmR = { .80, .45, -.50 }, handR = { .6, .7, -.3 } },
    { at = .50, move = { -.06, -.30, .16 }, hips = { 34, -26, 6 }, chest = { 16, -44, 8 }, head = { -66, 50, 0 }, squash = .95, ease = "in",
      armR = { -.20, -.30, .95 }, forearmR = { -.70, -.25, .70 }, handR = { -.8, -.3, .4 } },
    { at = .62, hips = { 36, -30, 6 }, chest = { 16, -50, 8 } },
} })
