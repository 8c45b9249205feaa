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

-- Drums on his chest to show that it was nothing. It was something.
local chestR = { armR = { .70, -.35, .60 }, forearmR = { -.75, .25, .60 }, handR = { -1, 0, .2 } }
local chestL = { armL = { -.70, -.35, .60 }, forearmL = { .75, .25, .60 }, handL = { 1, 0, .2 } }
local awayR = { armR = { .95, .15, .25 }, forearmR = { .50, .60, .60 }, handR = { 0, .6, .8 } }
local awayL = { armL = { -.95, .15, .25 }, forearmL = { -.50, .60, .60 }, handL = { 0, .6, .8 } }
local function drumming(at, right, left, side)
    return with(with(right, left), { at = at, chest = { -14, 8 * side, 4 * side }, head = { -28, 0, -5 * side }, squash = 1 + .03 * side })
end
clip("Die_03", { length = 1, base = standing, keys = {
    drumming(.10, chestR, awayL, 1), drumming(.19, awayR, chestL, -1), drumming(.28, chestR, awayL, 1), drumming(.37, awayR, chestL, -1),
    { at = .46, spin = { 0, 0, 0 }, move = { 0, 0, 0 }, chest = { -18, 0, 0 }, head = { -20, 0, 18 }, squash = 1.05,
      arm = { .50, -.85, .10 }, forearm = { .30, -.95, .10 }, hand = { .1, -1, 0 } },
    { at = .66, spin = { -84, 0, 0 }, move = { 0, 0, -.9 }, chest = { 0, 0, 0 }, head = { 10, 0, 0 }, squash = .86, ease = "in",
      thigh = { .15, -1, .05 }, shin = { .05, -1, 0 }, foot = { .2, .1, 1 } },
    { at = .74, spin = { -78, 0, 0 }, move = { 0, .20, -.9 }, squash = 1.05, ease = "out", arm = { .80, -.20, .60 }, forearm = { .60, .10, .70 } },
    { at = .82, spin = { -86, 0, 0 }, move = { 0, 0, -.9 }, squash = .93, ease = "in", arm = { .95, .10, 0 }, forearm = { .90, .30, -.05 }, hand = { .8, .4, -.1 } },
    { at = .87, move = { 0, .05, -.9 }, squash = 1.01, ease = "out" },
    { at = .92, move = { 0, 0, -.9 }, squash = 1, thigh = { .45, -.9, 0 }, shin = { .35, -1, 0 }, ease = "in" },
} })
