-- Long strides, and fists that swing like wrecking balls.
walks(function(pace, sway)
    return { speed = 3.2, leg = .70, length = 1 / pace, down = .32, ahead = .44, wide = .10, lift = .30, sink = .14, bounce = .06 }, {}, {
        { at = 0, hips = { 14, 16, 6 }, chest = { 8, -32, -4 }, head = { -44, 14, 6 * sway }, squash = 1.02,
          armR = { .60, -.55, -.65 }, forearmR = { .50, -.70, -.45 }, handR = { .2, -.9, -.2 },
          armL = { -.60, -.25, .80 }, forearmL = { -.10, -.10, 1 }, handL = { 0, -.5, .8 } },
        { at = .13, hips = { 20, 10, -8 }, chest = { 10, -20, 8 }, head = { -52, 8, -4 + 6 * sway }, squash = .95 },
        { at = .34, hips = { 16, -8, -4 }, squash = 1.02 },
    }
end)
