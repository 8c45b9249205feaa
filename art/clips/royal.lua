-- His majesty strides, the rest may run. In the right hand his sceptre.
local dignity = { armR = { .60, -.30, .60 }, forearmR = { .35, .75, .45 }, handR = { .2, .6, .6 },
                  armL = { -.90, -.45, -.10 }, forearmL = { .20, -.65, .60 }, handL = { .6, -.5, .5 } }

clip("Idle", { length = 1.5, loops = true, base = with(standing, with(dignity, { stepR = { .14, 0, -.08 }, stepL = { -.14, 0, .12 } })), keys = {
    { at = 0, move = { .05, -.04, 0 }, hips = { -2, 10, 3 }, chest = { -4, -6, -3 }, head = { -22, -12, 4 } },
    { at = .5, move = { .05, -.09, 0 }, hips = { 2, 10, 3 }, chest = { 2, -6, -3 }, head = { -30, 14, -4 }, forearmR = { .45, .60, .55 } },
} })

walks(function(pace, sway)
    return { speed = 3.6, leg = .72, length = .92 / pace, down = .32, ahead = .50, wide = .08, lift = .34, sink = .14, bounce = .08 }, dignity, {
        { at = 0, hips = { 4, 14, 5 }, chest = { -4, -16, -4 }, head = { -28, 4, 6 * sway }, squash = 1.02 },
        { at = .14, hips = { 10, 8, -7 }, chest = { 0, -8, 6 }, head = { -36, 2, 6 * sway }, squash = .96 },
        { at = .36, hips = { 2, -6, -2 }, squash = 1.03 },
    }
end)

local stance = with(standing, { stepR = { .16, 0, -.24 }, stepL = { -.16, 0, .26 } })

-- The sceptre comes down on whoever forgot to kneel.
clip("Attack", { length = 1.25, loops = true, base = stance, events = { { .50, "MeleeAttack" }, { 1, "AttackEnd" } }, keys = {
    with(dignity, { at = 0, move = { 0, -.10, 0 }, hips = { 6, 0, 0 }, chest = { 4, 0, 0 }, head = { -34, 0, 0 }, squash = 1 }),
    { at = .34, move = { .04, -.06, -.20 }, hips = { -8, 22, 0 }, chest = { -18, 34, -6 }, head = { -20, -40, 0 }, squash = 1.06, ease = "out",
      armR = { .60, .85, -.40 }, forearmR = { .25, .70, -.75 }, handR = { .1, .4, -.9 }, armL = { -.50, .20, .85 }, forearmL = { -.20, .25, 1 } },
    { at = .41, chest = { -22, 38, -6 } },
    { at = .50, move = { -.04, -.30, .24 }, hips = { 28, -18, 0 }, chest = { 30, -28, 4 }, head = { -64, 34, 0 }, squash = .92, ease = "in",
      armR = { .25, -.45, .90 }, forearmR = { .05, -.50, .90 }, handR = { 0, -.6, .8 }, armL = { -.80, -.30, -.50 }, forearmL = { -.80, .10, -.60 } },
    { at = .62, chest = { 26, -24, 4 }, squash = 1.03 },
    { at = .74, squash = 1 },
} })

-- Raised to heaven with both hands, long enough to run; then it shakes the ground.
clip("SkillAttack", { length = 2.5, base = stance,
    events = { { .04, "HeavyMeleeAttack_Chanelling" }, { .48, "HeavyMeleeAttack" }, { 1, "AttackEnd" } }, keys = {
    with(dignity, { at = 0, move = { 0, -.10, 0 }, hips = { 6, 0, 0 }, chest = { 4, 0, 0 }, head = { -34, 0, 0 }, squash = 1 }),
    { at = .16, move = { 0, .02, -.10 }, hips = { -8, 0, 0 }, chest = { -20, 0, 0 }, head = { -30, 0, 0 }, squash = 1.10, ease = "over",
      arm = { .30, 1, .05 }, forearm = { -.12, 1, 0 }, hand = { -.2, 1, 0 } },
    { at = .24, chest = { -24, 0, 6 }, squash = 1.05 }, { at = .31, chest = { -24, 0, -6 }, squash = 1.11 }, { at = .38, chest = { -26, 0, 6 }, squash = 1.05 },
    { at = .43, move = { 0, .30, -.06 }, stepR = { .16, .22, -.24 }, stepL = { -.16, .22, .26 }, chest = { -30, 0, 0 }, squash = 1.14, ease = "out" },
    { at = .48, move = { 0, -.42, .20 }, stepR = { .24, 0, -.24 }, stepL = { -.24, 0, .26 }, hips = { 36, 0, 0 }, chest = { 36, 0, 0 }, head = { -76, 0, 0 }, squash = .78, ease = "in",
      arm = { .20, -.60, .85 }, forearm = { -.10, -.80, .65 }, hand = { -.1, -.9, .4 } },
    { at = .54, squash = 1.05 }, { at = .60, squash = .98 },
    { at = .74, move = { 0, -.38, .18 }, hips = { 34, 0, 0 }, chest = { 30, 0, 0 }, squash = 1 },
    with(dignity, { at = 1, move = { 0, -.10, 0 }, hips = { 6, 0, 0 }, chest = { 4, 0, 0 }, head = { -34, 0, 0 } }),
} })

-- Points at somebody, and it flies: one shot, two or three of them in a row, or a pair.
for _, way in ipairs { { "RangeAttackCharge", "EliteRanger_AttackNormal" }, { "RangeAttackTwice", "VerticalRangeAttack_Fire_1" },
                       { "RangeAttackThrice", "VerticalRangeAttack_Fire_2" }, { "RangeAttackPair", "ParallelRangeAttack_Fire" } } do
    clip(way[1], { length = 1.8, loops = true, base = stance, events = { { .02, "RangeAttack_Start" }, { .56, way[2] }, { 1, "AttackEnd" } }, keys = {
        with(dignity, { at = 0, move = { 0, -.10, 0 }, hips = { 6, 0, 0 }, chest = { 4, 0, 0 }, head = { -34, 0, 0 }, squash = 1 }),
        { at = .40, move = { 0, -.08, -.14 }, hips = { -4, 30, 0 }, chest = { -14, 40, 0 }, head = { -24, -52, 0 }, squash = 1.05, ease = "out",
          armR = { .70, .75, -.30 }, forearmR = { .40, .90, -.20 }, handR = { .2, .9, 0 } },
        { at = .50, forearmR = { .30, .90, -.40 } },
        { at = .56, move = { 0, -.18, .20 }, hips = { 14, -16, 0 }, chest = { 12, -24, 0 }, head = { -46, 32, 0 }, squash = .95, ease = "in",
          armR = { .15, .10, 1 }, forearmR = { .02, .12, 1 }, handR = { 0, .1, 1 } },
        { at = .70, squash = 1 },
    } })
end

-- A king doesn't just die. A hand to the heart, a hand to the brow, he forgives nobody, and then all of him comes down.
clip("Die_01", { length = 1.9, base = with(standing, dignity), keys = {
    { at = .05, hips = { 4, 0, 0 }, chest = { 26, 0, 0 }, head = { -6, 0, 0 }, squash = .92, ease = "out",
      armL = { -.55, -.50, .65 }, forearmL = { .85, .15, .55 }, handL = { 1, .1, .2 } },
    { at = .15, hips = { -4, 16, 0 }, chest = { -20, 10, 6 }, head = { -30, 14, 14 }, squash = 1.05,
      armR = { .80, .50, -.20 }, forearmR = { .85, .60, -.10 }, handR = { .6, .8, 0 }, armL = { -.80, .60, .40 }, forearmL = { .50, .75, .40 }, handL = { .9, .2, 0 } },
    { at = .25, hips = { -4, 16, 0 }, chest = { -26, 4, -6 }, head = { -40, 18, -12 }, thigh = standing.thigh, shin = standing.shin, foot = standing.foot },
    { at = .34, hips = { 0, 6, 0 }, chest = { -6, 0, 0 }, head = { -40, 0, 8 }, squash = .90, ease = "in",
      thigh = { .25, -1, .15 }, shin = { .05, -.12, -1 }, foot = { 0, -.2, -1 } },
    { at = .38, squash = 1.04 },
    { at = .42, squash = 1, armL = { -.30, .80, .60 }, forearmL = { -.15, 1, .30 }, handL = { 0, 1, 0 } },
    { at = .50, spin = { -6, 0, 0 }, move = { 0, 0, 0 }, chest = { -16, 0, 0 }, head = { -46, 0, -8 }, armL = { -.35, .85, .50 } },
    { at = .60, spin = { 83, 0, 0 }, move = { 0, -.08, .7 }, hips = { 0, 0, 0 }, chest = { 0, 0, 0 }, head = { -20, 0, 0 }, squash = .86, ease = "in",
      armR = { .90, .45, .05 }, forearmR = { .80, .60, .05 }, handR = { .9, .4, 0 }, armL = { -.60, .85, .05 }, forearmL = { -.30, 1, .05 },
      thigh = { .20, -1, .22 }, shin = { .05, -1, -.1 }, foot = { .1, -1, .1 } },
    { at = .64, move = { 0, .10, .7 }, squash = 1.04, shin = { .05, -1, -.3 }, ease = "out" },
    { at = .67, move = { 0, -.08, .7 }, squash = .97, shin = { .05, -1, .18 }, ease = "in" },
    { at = .70, squash = 1 },
} })
