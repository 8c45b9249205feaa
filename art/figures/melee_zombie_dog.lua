-- Low and fast, half of it is jaw, ribs in the open.
figure(dog { extra = {
    bone("tongue", "jaw", { .02, .66, .54 }, { .13, .55, .80 }, { loose = { stiffness = 160, damping = 6, wind = 3 } }),
} })
clay "#9c4058"
    ball("chest", 0, .03, .02, .235, .235, .24)
    tube("hips", { 0, .04, 0, .15,  0, .04, .26, .13 })
    limb("front", .095, .075)
    limb("frontLow", .07, .06)
    ball("frontLow", 0, -.19, .05, .095, .05, .12)
    ball("back", 0, .02, 0, .12, .15, .14)
    limb("back", .10, .07)
    limb("backLow", .065, .055)
    ball("backLow", 0, -.19, .05, .085, .05, .11)
    tube("chest", { 0, .08, .10, .16,  0, .16, .28, .15 })
    ball("head", 0, .12, .12, .265, .215, .23)
    tube("head", { 0, .08, .26, .17,  0, .07, .50, .135 })
    ball("head", .13, .02, .20, .12, .10, .12, { both = true })
    tube("jaw", { 0, -.03, -.04, .14,  0, -.08, .24, .11 })
clay(mouthDark, { soft = true })
    tube("head", { 0, 0, .18, .13,  0, -.02, .44, .09 })
clay("#f0788c", { gloss = .8 })                             -- tongue
    tube("jaw", { 0, .04, .05, .06,  .02, .06, .20, .07 }, { flat = { 1, .6, 1 } })
    tube("tongue", { 0, .01, .04, .07,  .08, -.05, .18, .065,  .11, -.15, .24, .04 }, { flat = { 1, .6, 1 } })
clay "#3b2133"                                              -- ears, mane, nose
    tube("head", { .16, .26, .06, .10,  .28, .44, 0, .075,  .34, .58, -.10, .012 }, { both = true })
    tube("chest", { 0, .22, .24, .11,  0, .40, .12, .015 })
    tube("chest", { 0, .20, .04, .10,  0, .37, -.10, .015 })
    tube("chest", { 0, .15, -.14, .085,  0, .28, -.28, .015 })
    ball("head", 0, .15, .60, .085, .06, .055)
clay(boneWhite, { cell = .015, near = true })               -- teeth
    for i = 0, 2 do
        local x, z = .12 - .014 * i, .30 + .11 * i
        tube("head", { x, 0, z, .034,  x, -.09, z + .01, .006 }, { both = true })
    end
    for i = 0, 1 do tube("jaw", { .085, .02, .06 + .12 * i, .03,  .085, .11, .07 + .12 * i, .006 }, { both = true }) end
clay(boneWhite, { cell = .015 })                            -- ribs and tail
    for i = 0, 2 do
        tube("chest", { .05, .225, -.04 - .09 * i, .026,  .21, .10, -.02 - .09 * i, .03,  .19, -.08, -.09 * i, .016 }, { both = true })
    end
    tube("tail", { 0, 0, 0, .06,  0, .04, -.10, .035 })
    ball("tail", 0, .05, -.15, .06)
    ball("tail", 0, .08, -.24, .05)
    ball("tail", 0, .11, -.32, .04)
clay("#ffe95a", { cell = .014, glow = .8, soft = true })
    ball("head", .13, .21, .27, .07, .055, .05, { both = true, turn = { 0, 20, -18 } })
