-- Long strides, and fists that swing like wrecking balls.
walks(function(pace, sway)
    return { speed = 3.2, leg = .70, length = 1 / pace, down = .32, ahead = .44, wide = .10, lift = .30, sink = .14, bounce = .06 }, {}, {
        { at = 0, hips = { 18, 16, 6 }, chest = { 10, -32, -4 }, head = { -44, 14, 6 * sway }, squash = 1.02,
          armR = { .40, -.75, -.60 }, forearmR = { .20, -.90, -.35 }, handR = { .1, -1, 0 },
          armL = { -.50, -.45, .80 }, forearmL = { -.10, -.35, .95 }, handL = { 0, -.7, .7 } },
        { at = .13, hips = { 24, 10, -8 }, chest = { 14, -20, 8 }, head = { -52, 8, -4 + 6 * sway }, squash = .95 },
        { at = .34, hips = { 16, -8, -4 }, squash = 1.02 },
    }
end)
