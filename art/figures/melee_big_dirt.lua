-- Lay in the earth for so long that a garden has settled on him.
figure(heavy { leg = .46, torso = .68, hip = .21, shoulder = .52, arm = .82, out = .65, extra = {
    bone("flower", "head", { .04, 1.56, .04 }, { .04, 1.86, .04 }, { loose = { stiffness = 90, damping = 4, wind = 1 } }),
} }, { clips = { "biped", "heavy", "crumbling" } })
clay("#8c603e", { dents = 2.4, gloss = .08 })
    ball("chest", 0, .18, -.02, .54, .38, .40)
    ball("hips", 0, .08, .02, .42, .28, .34)
    ball("arm", 0, .02, 0, .22)
    limb("arm", .18, .15)
    limb("forearm", .17, .20)
    ball("hand", 0, -.03, 0, .22, .20, .20)
    limb("thigh", .20, .18)
    limb("shin", .17, .11)
    ball("foot", 0, -.01, .06, .18, .10, .21)
    ball("head", 0, .16, .12, .30, .26, .27)
    ball("head", 0, .02, .20, .27, .13, .20)
    ball("head", 0, .06, .38, .17, .055, .09, { cut = true, melt = .02 })
clay("#7cb83c", { dents = 2.5, melt = .02 })                -- grass on head, shoulders and back, with free tips
    ball("head", 0, .34, .06, .26, .12, .24)
    ball("chest", .36, .42, -.06, .25, .13, .25)
    ball("chest", -.34, .42, -.10, .27, .13, .27)
    ball("chest", .02, .34, -.30, .32, .20, .16)
    tube("chest", { .44, .46, .04, .08,  .56, .66, .06, .012 })
    tube("chest", { -.46, .46, -.02, .08,  -.62, .62, 0, .012 })
    tube("chest", { -.26, .48, -.18, .08,  -.30, .72, -.28, .012 })
    tube("chest", { .20, .46, -.26, .08,  .24, .68, -.40, .012 })
    tube("head", { -.14, .40, .02, .07,  -.26, .58, 0, .012 })
clay "#6e4c66"                                              -- stones
    ball("chest", .30, .12, -.36, .13, .11, .08)
    ball("forearmR", .10, -.18, .10, .09, .08, .08)
    ball("chest", -.24, -.04, .36, .10, .09, .07)
clay("#f48aa0", { gloss = .8 })                             -- a worm looks out
    tube("chest", { -.34, .20, .32, .05,  -.36, .26, .44, .05,  -.30, .36, .48, .05,  -.30, .42, .56, .045 })
clay "#4f9a34"
    tube("flower", { 0, -.10, 0, .03,  0, .22, 0, .03 })
clay("#fffdf2", { melt = .008 })
    for i = 0, 5 do
        local angle = i * 1.047
        ball("flower", math.cos(angle) * .125, .26, math.sin(angle) * .125, .09, .035, .09)
    end
clay("#d8a24a")
    ball("flower", 0, .28, 0, .08, .05, .08)
clay(mouthDark, { soft = true })
    ball("head", 0, .06, .27, .18, .065, .10)
clay(boneWhite, { cell = .014, near = true })
    brick("head", .07, .095, .375, .032, .03, .018, { round = .012 })
    brick("head", -.05, .025, .385, .032, .034, .018, { round = .012 })
zombieEyes(.12, .22, .34, .08)
