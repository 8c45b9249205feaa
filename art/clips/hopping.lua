-- Both feet at once, whatever the way. At 3.6 metres a second they are on the ground for .19 seconds and .68 metres.
local paws = { arm = { .45, -.35, .80 }, forearm = { .05, .30, 1 }, hand = { 0, -.9, .4 } }

local function hop(name, length, sway)
    clip(name, { length = length * 2, rounds = 2, loops = true, speed = 3.6, base = with(standing, paws), keys = {
        { at = 0, step = { .05, 0, .62 }, foot = { .1, .1, 1 }, move = { 0, -.18, 0 }, hips = { 10, 0, sway }, chest = { 4, 0, 0 }, head = { -36, 0, sway }, squash = .98 },
        { at = .13, foot = { .1, 0, 1 }, move = { 0, -.36, 0 }, hips = { 30, 0, 0 }, chest = { 16, 0, 0 }, head = { -58, 0, 0 }, squash = .88,
          arm = { .60, -.70, .10 }, forearm = { .25, -.40, .85 } },
        { at = .28, step = { .05, 0, -.74 }, foot = { .1, -.9, .6 }, move = { 0, .05, 0 }, hips = { 14, 0, 0 }, chest = { -4, 0, 0 }, head = { -34, 0, 0 }, squash = 1.1, ease = "linear" },
        { at = .42, step = { .05, .55, -.90 }, foot = { .1, -1, -.2 }, move = { 0, .62, 0 }, arm = paws.arm, forearm = paws.forearm },
        { at = .60, step = { .10, .80, .10 }, foot = { .1, -.5, .9 }, move = { 0, .80, 0 }, hips = { 4, 0, -sway }, chest = { 2, 0, 0 }, head = { -28, 0, -sway }, squash = 1 },
        { at = .82, step = { .08, .42, .60 }, foot = { .1, .4, 1 }, move = { 0, .36, 0 } },
    } })
end
hop("Run", .68, 0)
hop("Run_01", .62, 10)
hop("Run_02", .74, -8)
hop("Run_03", .70, 5)

-- The leap: down on the haunches, off with the ears behind, and a landing on the belly.
clip("JumpAttackStart", { length = .25, base = with(standing, paws), keys = {
    { at = 0, step = { .05, 0, 0 }, hips = { 10, 0, 0 }, chest = { 8, 0, 0 }, head = { -40, 0, 0 } },
    { at = .7, move = { 0, -.50, -.10 }, hips = { 44, 0, 0 }, chest = { 20, 0, 0 }, head = { -74, 0, 0 }, squash = .82, ease = "out",
      arm = { .60, -.50, -.60 }, forearm = { .40, -.60, -.60 }, hand = { .2, -.5, -.8 } },
    { at = 1, move = { 0, -.52, -.10 }, squash = .80 },
} })
clip("JumpAttack_Move", { length = .5, loops = true, floats = true, base = standing, keys = {
    { at = 0, hips = { 40, 0, 0 }, chest = { -10, 0, 0 }, head = { -50, 0, 6 }, squash = 1.08,
      arm = { .55, .45, .75 }, forearm = { .30, .20, 1 }, hand = { .1, -.2, 1 },
      thighR = { .20, -.60, -.70 }, shinR = { .10, -.10, -1 }, thighL = { -.25, -.45, -.85 }, shinL = { -.10, -.30, -1 }, foot = { 0, -.4, -.9 } },
    { at = .5, hips = { 46, 0, 0 }, head = { -56, 0, -6 }, arm = { .75, .30, .65 },
      thighR = { .20, -.45, -.85 }, shinR = { .10, -.30, -1 }, thighL = { -.25, -.60, -.70 }, shinL = { -.10, -.10, -1 } },
} })
clip("JumpAttack_Landing", { length = .8, base = standing, events = { { 1, "AttackEnd" } }, keys = {
    { at = 0, move = { 0, 0, 0 }, hips = { 30, 0, 0 }, chest = { 10, 0, 0 }, head = { -50, 0, 0 }, squash = 1,
      arm = { .80, .30, .50 }, forearm = { .60, .20, .75 }, thigh = { .6, -.8, .2 }, shin = { .1, -1, -.2 } },
    { at = .12, hips = { 50, 0, 0 }, chest = { 26, 0, 0 }, head = { -80, 0, 0 }, squash = .62, ease = "out",
      arm = { .90, -.40, .40 }, forearm = { .70, -.50, .50 }, thigh = { .85, -.25, .5 }, shin = { .1, -.9, -.4 } },
    { at = .30, hips = { 10, 0, 0 }, chest = { 0, 0, 0 }, head = { -30, 0, 0 }, move = { 0, .16, 0 }, squash = 1.18, thigh = standing.thigh, shin = standing.shin },
    { at = .45, move = { 0, 0, 0 }, head = { -30, 20, 14 }, squash = .93 },
    { at = .62, head = { -30, -20, -14 }, squash = 1.02 },
    { at = 1, head = { -34, 0, 0 }, arm = paws.arm, forearm = paws.forearm, squash = 1 },
} })
