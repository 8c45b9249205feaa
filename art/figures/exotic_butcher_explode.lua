-- A butcher like a bomb, round as a ball, with a burning fuse.
figure(heavy { leg = .40, torso = .70, hip = .20, shoulder = .48, arm = .60, out = .93, extra = {
    bone("belly", "hips", { 0, .62, 0 }, { 0, .58, .50 }, { loose = { stiffness = 220, damping = 7, wind = 0 } }),
} }, { clips = { "biped", "heavy", "fuse" } })
clay "#dc8a86"
    ball("belly", 0, 0, .03, .56, .50, .53)
    ball("chest", 0, .26, 0, .44, .30, .38)
    limb("arm", .15, .13)
    limb("forearm", .13, .12)
    ball("hand", 0, 0, 0, .15)
    ball("head", 0, .12, .10, .26, .22, .24)
    ball("head", 0, .02, .16, .28, .13, .22)
    ball("head", 0, .055, .37, .15, .05, .08, { cut = true, melt = .02 })
    ball("head", 0, .14, .34, .075, .055, .05)
clay(mouthDark, { soft = true })
    ball("head", 0, .055, .27, .16, .06, .09)
clay(boneWhite, { cell = .014, near = true })
    brick("head", .05, .03, .355, .028, .036, .018, { round = .01 })
    brick("head", -.07, .08, .35, .028, .03, .018, { round = .01 })
clay("#ff8a14", { glow = .55, gloss = 1 })                  -- boils about to burst
    ball("belly", .40, .22, .20, .15)
    ball("belly", .52, -.06, .10, .11)
    ball("belly", -.42, .26, .12, .12)
    ball("belly", -.30, .2, -.34, .17)
    ball("belly", .24, .28, -.34, .14)
    ball("belly", .02, -.02, -.50, .13)
    ball("chest", -.36, .36, .06, .09)
clay("#f6efe2", { melt = .02 })                             -- the apron stands proud of the belly, its edges cut steeply
    ball("belly", 0, 0, .045, .595, .535, .565)
    brick("belly", 0, .6, 0, .9, .27, .9, { cut = true })
    brick("belly", 0, -.02, -.55, .9, .9, .62, { cut = true })
    brick("belly", .79, -.02, 0, .40, .9, .9, { cut = true, both = true, turn = { 0, 0, 6 } })
    tube("chest", { .20, .26, .38, .06,  .28, .50, .12, .07,  .18, .52, -.20, .07,  -.08, .34, -.38, .07,  -.26, .10, -.36, .05 }, { melt = .01, both = true })
clay("#b3202a", { melt = .05 })                             -- stains
    ball("belly", .16, -.1, .56, .13, .11, .05, { turn = { 10, 16, 0 } })
    ball("belly", .27, 0, .53, .05, .06, .05)
    ball("belly", -.17, -.18, .53, .09, .14, .05, { turn = { 18, -18, 0 } })
    ball("belly", -.08, .16, .56, .075, .06, .05, { turn = { -16, -8, 0 } })
clay "#56496a"                                              -- trousers
    limb("thigh", .17, .15)
    ball("hips", 0, -.08, 0, .38, .18, .34)
clay "#3a3348"                                              -- boots
    limb("shin", .14, .11)
    ball("foot", 0, -.01, .06, .14, .10, .19)
clay "#d8c49a"                                              -- fuse
    tube("head", { 0, .30, .06, .05,  .03, .44, .04, .045,  .12, .52, .02, .042,  .16, .62, 0, .038 })
clay("#ffe07a", { glow = 2 })
    star("head", .17, .66, 0, .13, .05, 5, { turn = { -40, 0, 0 } })
zombieEyes(.11, .21, .29, .075)
