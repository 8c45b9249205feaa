-- All shoulders and horns.
figure(heavy { leg = .50, torso = .62, hip = .17, shoulder = .46, arm = .82, out = .6 }, { clips = { "biped", "heavy", "bull" } })
clay "#7e2c42"
    ball("chest", 0, .20, -.02, .52, .34, .36)
    ball("chest", 0, .36, -.14, .36, .24, .28)
    ball("hips", 0, .08, 0, .27, .22, .22)
    ball("arm", 0, .02, 0, .22)
    limb("arm", .17, .14)
    tube("forearm", { 0, 0, 0, .14,  .12, -.16, 0, .19,  .22, -.30, 0, .16 })
    ball("hand", 0, 0, 0, .19)
    tube("hand", { .06, -.10, .08, .07,  .10, -.20, .10, .05 })
    tube("hand", { .10, -.08, 0, .07,  .15, -.18, 0, .05 })
    tube("hand", { .06, -.10, -.08, .07,  .10, -.20, -.10, .05 })
    ball("head", 0, .10, .16, .25, .22, .24)
    ball("head", 0, 0, .28, .19, .13, .17)
    ball("head", 0, .21, .30, .22, .06, .09)
    limb("shin", .14, .11)
    ball("foot", 0, -.02, .08, .14, .09, .19)
clay(boneWhite, { gloss = .5 })                             -- horns, tusks, back spikes
    tube("head", { .20, .20, .12, .12,  .46, .28, .14, .115,  .62, .40, .34, .085,  .60, .50, .62, .02 }, { both = true })
    tube("head", { .12, -.03, .40, .045,  .15, .06, .46, .035,  .15, .14, .46, .01 }, { both = true })
    tube("chest", { 0, .50, -.24, .11,  0, .72, -.38, .015 })
    tube("chest", { .26, .44, -.20, .10,  .34, .64, -.34, .015 }, { both = true })
    tube("chest", { 0, .30, -.36, .10,  0, .42, -.58, .015 })
clay "#43202e"
    ring("head", .36, .245, .13, .115, .04, { both = true, turn = { 0, 0, 75 } })
clay("#b89a6a", { gloss = .9 })                             -- nose ring
    ring("head", 0, -.05, .45, .06, .022, { turn = { 80, 0, 0 } })
clay "#3c3350"                                              -- trousers
    ball("hips", 0, -.04, 0, .26, .15, .21)
    limb("thigh", .19, .185)
    tube("shin", { 0, 0, 0, .185,  0, -.06, 0, .18 })
clay "#8d8799"                                              -- shackles
    ring("forearm", .20, -.26, 0, .155, .05, { turn = { 0, 0, 37 } })
clay("#ffe14a", { cell = .014, glow = 1.5, soft = true })   -- eyes
    ball("head", .10, .15, .375, .055, .035, .03, { both = true, turn = { 0, 0, -18 } })
