-- Broad and slow: the body rolls from side to side, and the ground feels each step.
local broad = with(standing, {
    thigh = { .18, -1, .08 }, shin = { .05, -1, -.10 }, foot = { .25, 0, 1 },
    arm = { .85, -.50, .15 }, forearm = { .55, -.70, .50 }, hand = { .25, -.85, .50 },
})

clip("Idle", { length = 1.5, loops = true, base = broad, keys = {
    { at = 0, hips = { 2, 0, 3 }, chest = { 6, 0, -2 }, head = { -26, 0, 4 } },
    { at = .5, hips = { 2, 0, -3 }, chest = { 11, 0, 2 }, head = { -32, 0, -4 }, squash = .97, arm = { .90, -.40, .15 } },
} })

walks(function(pace, sway)
    return { speed = 2.4, leg = .48, length = .86 / pace, down = .34, ahead = .44, wide = .12, lift = .42, sink = .12, bounce = .05 }, {}, {
        { at = 0, hips = { 8, 12, 9 }, chest = { 8, -16, -4 }, head = { -40, 4, -4 + 7 * sway }, squash = 1.03,
          armR = { .80, -.55, -.30 }, forearmR = { .55, -.80, .15 }, handR = { .2, -.9, .3 },
          armL = { -.75, -.35, .55 }, forearmL = { -.30, -.35, .90 }, handL = { -.1, -.8, .6 } },
        { at = .13, hips = { 13, 6, -13 }, chest = { 12, -8, 8 }, head = { -48, 2, 6 + 7 * sway }, squash = .92 },
        { at = .36, hips = { 6, -4, -8 }, squash = 1.03 },
    }
end)

-- Both arms go up, everybody knows what comes, and still.
clip("Attack", { length = 1.3, loops = true, base = with(broad, { stepR = { .16, 0, -.20 }, stepL = { -.16, 0, .20 } }),
    events = { { .50, "MeleeAttack" }, { 1, "AttackEnd" } }, keys = {
    { at = 0, move = { 0, -.08, 0 }, hips = { 8, 0, 0 }, chest = { 10, 0, 0 }, head = { -38, 0, 5 }, squash = 1,
      arm = { .80, -.45, .35 }, forearm = { .40, -.40, .80 }, hand = { .1, -.8, .6 } },
    { at = .34, move = { 0, -.02, -.18 }, hips = { -10, 0, 0 }, chest = { -22, 0, 0 }, head = { -18, 0, -5 }, squash = 1.08, ease = "out",
      arm = { .55, .85, -.10 }, forearm = { -.10, .95, -.30 }, hand = { -.3, .8, -.4 } },
    { at = .41, chest = { -27, 0, 0 }, squash = 1.1 },
    { at = .50, move = { 0, -.30, .22 }, hips = { 30, 0, 0 }, chest = { 36, 0, 0 }, head = { -72, 0, 0 }, squash = .86, ease = "in",
      arm = { .35, -.75, .70 }, forearm = { .05, -.90, .50 }, hand = { 0, -1, .2 } },
    { at = .60, chest = { 30, 0, 0 }, squash = 1.04 },
    { at = .72, squash = 1 },
} })

-- Takes more than that to move him.
clip("Hit", { length = .35, base = broad, keys = {
    { at = 0, hips = { 6, 0, 0 }, chest = { 8, 0, 0 }, head = { -32, 0, 0 } },
    { at = .25, chest = { -12, 12, 5 }, head = { -20, -16, -12 }, squash = .92, ease = "out", arm = { .95, -.10, .30 } },
    { at = .60, chest = { 12, -4, 0 }, squash = 1.04 },
    { at = 1, hips = { 6, 0, 0 }, chest = { 8, 0, 0 }, head = { -32, 0, 0 }, arm = broad.arm, squash = 1 },
} })
