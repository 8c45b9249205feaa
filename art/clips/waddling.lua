-- Rolls from one short leg to the other, arms out like a penguin.
walks(function(pace, sway)
    return { speed = 2.8, leg = .42, length = .56 / pace, down = .32, ahead = .46, wide = .10, lift = .42, bounce = .14 },
        { arm = { .88, -.42, .20 }, forearm = { .75, -.25, .60 }, hand = { .6, .1, .7 } }, {
        { at = 0, hips = { 4, 14, 10 }, chest = { 4, -10, 4 }, head = { -34, 0, -12 + 6 * sway }, squash = 1.03,
          armR = { .80, -.60, .10 }, armL = { -.90, -.10, .30 } },
        { at = .16, hips = { 8, 6, -16 }, chest = { 6, -4, -8 }, head = { -42, 0, 14 + 6 * sway }, squash = .93 },
        { at = .36, hips = { 2, -6, -8 }, squash = 1.04 },
    }
end)
