-- Left, right, left: somebody has to keep order here.
walks(function(pace, sway)
    return { speed = 3.6, leg = .74, length = .78 / pace, down = .3, ahead = .46, lift = .46, bounce = .10 }, {}, {
        { at = 0, hips = { 2, 8, 3 }, chest = { -4, -14, -3 }, head = { -30, 4, 8 * sway }, squash = 1.02,
          armR = { .25, -.80, -.75 }, forearmR = { .15, -.90, -.50 }, handR = { .1, -1, 0 },
          armL = { -.20, .10, 1 }, forearmL = { -.05, .25, 1 }, handL = { 0, -.2, 1 },
          thighL = { -.05, -.9, .3 } },
        { at = .14, hips = { 6, 4, -4 }, chest = { 0, -8, 6 }, head = { -36, 2, -6 + 8 * sway }, squash = .97 },
        { at = .36, hips = { 0, -4, 0 }, squash = 1.02 },
    }
end)
