-- Wet earth doesn't fall over: it settles, until a heap with a flower is left.
clip("Die_03", { length = 1, base = standing, keys = {
    { at = .09, chest = { 16, 0, 0 }, head = { -20, 0, 0 }, squash = 1.12, ease = "out", arm = { .80, .35, .30 }, forearm = { .60, .70, .30 } },
    { at = .30, hips = { 0, 0, 7 }, chest = { 6, 0, -9 }, head = { -30, 0, 12 }, squash = .70, ease = "in",
      arm = { .95, -.20, .20 }, forearm = { .80, -.50, .30 }, thigh = { .65, -.75, .20 }, shin = { .30, -1, 0 } },
    { at = .42, hips = { 0, 0, -7 }, chest = { 6, 0, 9 }, head = { -36, 0, -12 }, squash = .76 },
    { at = .62, hips = { 0, 0, 3 }, chest = { 0, 0, -4 }, head = { -40, 0, 6 }, squash = .38, ease = "in",
      arm = { .95, -.35, .10 }, forearm = { .95, -.30, .10 }, hand = { 1, -.2, .1 }, thigh = { .90, -.40, .35 }, shin = { .80, -.55, .30 } },
    { at = .70, squash = .50 },
    { at = .79, hips = { 0, 0, 0 }, chest = { 0, 0, 0 }, squash = .34 },
    { at = .87, squash = .38 },
    { at = .95, head = { -40, 0, 6 }, squash = .36 },
} })
