-- Two heads with two minds: the way goes to and fro.
walks(function(pace, sway)
    return { speed = 2.8, leg = .48, length = .66 / pace, down = .33, ahead = .46, wide = .10, lift = .30, bounce = .10 },
        { arm = { .85, -.30, .40 }, forearm = { .50, .20, .85 }, hand = { .2, -.5, .8 } }, {
        { at = 0, hips = { 10, 16, 10 }, chest = { 6, -8, 8 }, head = { -24, 6, 9 + 5 * sway }, squash = 1.04,
          armR = { .90, .05, .35 }, armL = { -.80, -.55, .35 } },
        { at = .16, hips = { 14, 10, -12 }, chest = { 10, -4, -10 }, head = { -32, 2, -5 + 5 * sway }, squash = .93 },
        { at = .36, hips = { 8, -14, -8 }, squash = 1.03 },
    }
end)

-- They agree on one thing only.
clip("RangeAttackCharge", { length = 2, loops = true, base = with(standing, { stepR = { .20, 0, -.10 }, stepL = { -.20, 0, .10 } }),
    events = { { .02, "RangeAttack_Start" }, { .56, "ParallelRangeAttack_Fire" }, { 1, "AttackEnd" } }, keys = {
    { at = 0, move = { 0, -.12, 0 }, hips = { 10, 0, 0 }, chest = { 8, 0, 0 }, head = { -28, 0, 0 }, squash = 1,
      arm = { .85, -.30, .40 }, forearm = { .50, .20, .85 }, hand = { .2, -.5, .8 } },
    { at = .14, move = { .10, -.14, 0 }, hips = { 6, 0, -10 }, head = { -32, 14, 12 }, squash = .95 },
    { at = .28, move = { -.10, -.14, 0 }, hips = { 6, 0, 10 }, head = { -32, -14, -12 }, squash = 1.02 },
    { at = .48, move = { 0, -.30, -.16 }, hips = { -10, 0, 0 }, chest = { -24, 0, 0 }, head = { -46, 0, 0 }, squash = .80, ease = "out",
      arm = { .90, .30, .10 }, forearm = { .60, .80, .10 } },
    { at = .56, move = { 0, -.04, .18 }, hips = { 24, 0, 0 }, chest = { 24, 0, 0 }, head = { -40, 0, 0 }, squash = 1.16, ease = "in",
      arm = { .75, -.55, -.40 }, forearm = { .60, -.40, -.70 } },
    { at = .66, move = { 0, -.12, .06 }, squash = .95 },
    { at = .78, squash = 1 },
} })
