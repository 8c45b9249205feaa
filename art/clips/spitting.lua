-- Sneaks about on wet toes, and thinks that nobody sees him.
local mantis = { arm = { .60, .10, .55 }, forearm = { .25, .80, .45 }, hand = { .2, -.4, .9 } }

walks(function(pace, sway)
    return { speed = 3, leg = .60, length = .72 / pace, down = .32, ahead = .46, lift = .34, sink = .18, bounce = .08 }, mantis, {
        { at = 0, hips = { 22, 10, 4 }, chest = { 6, -16, -4 }, head = { -36, 10, 8 * sway }, squash = 1.03,
          armR = { .70, .25, .40 }, armL = { -.50, -.05, .70 } },
        { at = .14, hips = { 28, 6, -6 }, head = { -44, -6, 8 * sway }, squash = .95 },
        { at = .36, hips = { 18, -6, -2 }, squash = 1.04 },
    }
end)

-- Gargles, leans back until it is full, and lets go. Once more while there is somebody to hit.
clip("RangeAttackCharge", { length = 2, loops = true, base = with(standing, { stepR = { .10, 0, -.26 }, stepL = { -.10, 0, .26 } }),
    events = { { .02, "RangeAttack_Start" }, { .58, "RangeAttack_Fire" }, { 1, "AttackEnd" } }, keys = {
    with(mantis, { at = 0, move = { 0, -.12, 0 }, hips = { 14, 0, 0 }, chest = { 10, 0, 0 }, head = { -32, 0, 0 }, squash = 1 }),
    { at = .12, hips = { 2, 0, 0 }, head = { -48, 16, 10 }, squash = .94 },
    { at = .20, head = { -50, -16, -10 }, squash = 1.02 }, { at = .28, head = { -52, 16, 10 }, squash = .93 },
    { at = .36, head = { -54, -16, -10 }, squash = 1.03 },
    { at = .50, move = { 0, -.16, -.22 }, hips = { -16, 0, 0 }, chest = { -22, 0, 0 }, head = { -50, 0, 0 }, squash = .88, ease = "out",
      arm = { .90, .10, -.30 }, forearm = { .75, .55, -.20 } },
    { at = .58, move = { 0, -.14, .26 }, hips = { 28, 0, 0 }, chest = { 26, 0, 0 }, head = { -44, 0, 0 }, squash = 1.12, ease = "in",
      arm = { .60, -.30, -.75 }, forearm = { .40, -.20, -.90 } },
    { at = .66, chest = { 22, 0, 0 }, squash = .97 },
    { at = .78, head = { -36, 18, 0 }, squash = 1 },
} })

-- It was too much for one mouthful.
clip("RangeAttackCharge_02", { length = 2, loops = true, base = with(standing, { stepR = { -.10, 0, .26 }, stepL = { .10, 0, -.26 } }),
    events = { { .02, "RangeAttack_Start" }, { .56, "VerticalRangeAttack_Fire_3" }, { 1, "AttackEnd" } }, keys = {
    with(mantis, { at = 0, move = { 0, -.12, 0 }, hips = { 14, 0, 0 }, chest = { 10, 0, 0 }, head = { -32, 0, 0 }, squash = 1 }),
    { at = .16, hips = { 0, 0, 0 }, head = { -52, 0, 20 }, squash = .90 },
    { at = .30, head = { -52, 0, -20 }, squash = 1.04 }, { at = .40, head = { -56, 0, 0 }, squash = .84 },
    { at = .50, move = { 0, -.20, -.22 }, hips = { -18, 0, 0 }, chest = { -24, 0, 0 }, squash = .80, ease = "out",
      arm = { .90, .30, -.20 }, forearm = { .75, .70, -.10 } },
    { at = .56, move = { 0, -.14, .24 }, hips = { 26, 0, 0 }, chest = { 24, 0, 0 }, head = { -44, 0, 0 }, squash = 1.14, ease = "in",
      arm = { .60, -.30, -.75 }, forearm = { .40, -.20, -.90 } },
    { at = .60, hips = { 10, 0, 0 }, chest = { 4, 0, 0 }, squash = .94 },
    { at = .64, hips = { 28, 0, 0 }, chest = { 26, 0, 0 }, squash = 1.12 },
    { at = .74, chest = { 20, 0, 0 }, squash = .97 },
    { at = .86, head = { -36, -18, 0 }, squash = 1 },
} })
