-- A ball on two feet that tries not to shake too much.
local balancing = { arm = { .92, .20, .10 }, forearm = { .70, .60, .20 }, hand = { .4, .8, .2 } }

walks(function(pace, sway)
    return { speed = 2.3, leg = .40, length = .58 / pace, down = .34, ahead = .46, wide = .10, lift = .46, sink = .08, bounce = .14 }, balancing, {
        { at = 0, hips = { -4, 14, 10 }, chest = { -4, -10, -2 }, head = { -24, 0, -10 + 8 * sway }, squash = 1.04,
          armR = { .95, .05, .15 }, armL = { -.85, .45, .10 } },
        { at = .16, hips = { 0, 8, -14 }, chest = { 0, -4, 8 }, head = { -32, 0, 10 + 8 * sway }, squash = .90 },
        { at = .36, squash = 1.05 },
    }
end)

-- The fuse is through. He looks at it, runs on the spot, holds his belly, swells, and that was that.
clip("StartExplode", { length = 1.5, base = with(standing, balancing), events = { { 1, "ExplodeAndKnockBackAround" } }, keys = {
    { at = 0, hips = { 0, 0, 0 }, chest = { 0, 0, 0 }, head = { -26, 0, 0 }, squash = 1 },
    { at = .10, head = { -50, 10, 0 }, squash = .90, ease = "out", arm = { .60, .80, .20 }, forearm = { -.20, 1, .20 }, hand = { -.6, .8, .2 } },
    { at = .18, head = { -54, -12, 14 }, squash = 1.12, thighR = { .2, -.3, 1 }, shinR = { .1, -1, -.1 }, thighL = { -.1, -1, 0 } },
    { at = .26, head = { -54, 12, -14 }, hips = { 0, 0, 8 }, squash = .95, thighR = { .1, -1, 0 }, shinR = { .03, -1, -.06 }, thighL = { -.2, -.3, 1 }, shinL = { -.1, -1, -.1 } },
    { at = .34, head = { -50, -12, 14 }, hips = { 0, 0, -8 }, squash = 1.10, thighR = { .2, -.3, 1 }, shinR = { .1, -1, -.1 }, thighL = { -.1, -1, 0 }, shinL = { -.03, -1, -.06 } },
    { at = .42, head = { -50, 12, -14 }, hips = { 0, 0, 8 }, squash = .94, thighR = { .1, -1, 0 }, shinR = { .03, -1, -.06 }, thighL = { -.2, -.3, 1 }, shinL = { -.1, -1, -.1 } },
    { at = .52, head = { -10, 0, 0 }, hips = { 10, 0, 0 }, chest = { 12, 0, 0 }, squash = .98, thigh = { .3, -1, .1 }, shin = { .03, -1, -.06 },
      arm = { .70, -.50, .60 }, forearm = { -.10, -.40, .95 }, hand = { -.7, -.2, .6 } },
    { at = .62, squash = .82 }, { at = .68, squash = .92 }, { at = .74, squash = .76 }, { at = .80, squash = .88 },
    { at = .86, hips = { -6, 0, 0 }, chest = { -12, 0, 0 }, head = { -44, 0, 0 }, squash = .68, arm = { .95, .25, 0 }, forearm = { .90, .40, 0 } },
    { at = .91, squash = .80 }, { at = .95, squash = .62 },
    { at = 1, head = { -56, 0, 0 }, squash = 1.25, move = { 0, .2, 0 }, ease = "in" },
} })
