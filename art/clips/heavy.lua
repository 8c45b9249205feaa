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

-- Felled like a tree: he sways, rows with his arms, and then the ground needs a new hole.
clip("Die_01", { length = 1, base = broad, keys = {
    { at = .09, spin = { -8, 0, 0 }, move = { 0, 0, -.14 }, chest = { -18, 10, 0 }, head = { -30, 10, 8 }, squash = .93, ease = "out",
      arm = { .95, .10, .30 }, forearm = { .80, .40, .45 } },
    { at = .22, spin = { 11, 0, 4 }, move = { 0, 0, .19 }, chest = { 8, 0, 0 }, head = { -30, 0, -8 }, squash = 1,
      armR = { .80, .55, .20 }, forearmR = { .65, .75, .10 }, armL = { -.90, -.10, -.45 }, forearmL = { -.85, .05, -.55 } },
    { at = .36, spin = { -9, 0, -4 }, move = { 0, 0, -.16 }, chest = { -10, 0, 0 }, head = { -20, 0, 8 },
      armR = { .90, -.10, -.45 }, forearmR = { .85, .05, -.55 }, armL = { -.80, .55, .20 }, forearmL = { -.65, .75, .10 } },
    { at = .44, spin = { -4, 0, 0 }, move = { 0, 0, -.07 }, arm = { .80, .60, .20 }, forearm = { .65, .75, .25 } },
    { at = .62, spin = { 84, 0, 0 }, move = { 0, -.25, 1 }, hips = { 0, 0, 0 }, chest = { 0, 0, 0 }, head = { -24, 0, 0 }, squash = .84, ease = "in",
      arm = { .85, .55, .05 }, forearm = { .60, .85, .05 }, hand = { .2, 1, 0 }, thigh = { .25, -1, .35 }, shin = { .10, -1, .25 }, foot = { .1, -1, .1 } },
    { at = .70, spin = { 80, 0, 0 }, move = { 0, .16, 1 }, squash = 1.05, shin = { .10, -1, -.35 }, ease = "out" },
    { at = .78, spin = { 85, 0, 0 }, move = { 0, -.25, 1 }, squash = .94, shin = { .10, -1, .25 }, ease = "in" },
    { at = .85, squash = 1.01 }, { at = .93, squash = 1 },
} })

-- His legs give up before he does: he sits down, wonders where everybody went, and tips over.
clip("Die_02", { length = 1, base = broad, keys = {
    { at = .08, chest = { 24, 0, 0 }, head = { -10, 0, 0 }, squash = .90, ease = "out", arm = { .60, -.40, .80 }, forearm = { .20, -.20, 1 } },
    { at = .24, spin = { 0, 0, 0 }, hips = { -6, 0, 0 }, chest = { -4, 0, 0 }, head = { -26, 0, 0 }, squash = .82, ease = "in",
      thigh = { .45, .05, 1 }, shin = { .30, -.05, 1 }, foot = { .3, 1, .3 }, arm = { .95, .15, .10 }, forearm = { .80, .55, .10 } },
    { at = .30, move = { 0, .12, 0 }, squash = 1.08, ease = "out" },
    { at = .37, move = { 0, 0, 0 }, squash = .94, ease = "in", arm = { .85, -.55, .10 }, forearm = { .45, -.75, .45 } },
    { at = .44, head = { -34, 34, 0 }, squash = 1 },
    { at = .56, head = { -34, -34, 0 }, spin = { 4, 0, 0 } },
    { at = .62, head = { -46, 0, 14 }, spin = { -6, 0, 0 } },
    { at = .78, spin = { -92, 0, 0 }, move = { 0, 0, -.5 }, hips = { 0, 0, 0 }, chest = { 0, 0, 0 }, head = { 8, 0, 10 }, squash = .88, ease = "in",
      arm = { .90, .35, .30 }, forearm = { .80, .50, .40 } },
    { at = .85, spin = { -88, 0, 0 }, squash = 1.03, thigh = { .45, -.20, .9 }, shin = { .30, -.30, .9 }, arm = { .95, .25, -.05 }, forearm = { .9, .4, -.05 } },
    { at = .95, spin = { -90, 0, 0 }, head = { 0, 20, 0 }, squash = 1, ease = "in", thigh = { .45, -.9, .04 }, shin = { .30, -1, .02 }, foot = { .6, .2, .8 } },
} })
