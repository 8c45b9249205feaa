-- The only saturated blue, with a red scarf and fiery hair. Wide at the top, big hands, bigger boots.
figure(hero { leg = .66, torso = .50, hip = .14, shoulder = .29, arm = .60, extra = {
    bone("hair", "head", { 0, 1.62, -.12 }, { .08, 1.70, -.62 }, { loose = { stiffness = 260, damping = 11, wind = 1.5 } }),
    bone("scarf", "chest", { 0, 1.10, -.17 }, { 0, 1.10, -.52 }, { loose = { stiffness = 70, damping = 6, wind = 9 } }),
    bone("scarfEnd", "scarf", { 0, 1.10, -.52 }, { 0, 1.10, -.92 }, { loose = { stiffness = 50, damping = 5, wind = 9 } }),
} }, { triangles = { 8000, 2400, 900 }, clips = { "hero", "hero_parkour", "hero_moments" } })

clay "#2a3050"                                              -- trousers
    ball("hips", 0, 0, 0, .21, .14, .17)
    limb("thigh", .13, .115)
    tube("shin", { 0, 0, 0, .115,  0, -.12, 0, .10 })
clay "#b5612a"                                              -- boots
    tube("shin", { 0, -.13, 0, .118,  0, -.19, 0, .115 })
    ball("foot", 0, .025, .08, .125, .10, .20)
    ring("shin", 0, -.12, 0, .092, .042)
clay "#f2e3c2"                                              -- soles, shirt
    ball("foot", 0, -.065, .075, .14, .05, .225)
    ball("chest", 0, .12, .02, .2, .27, .19)
clay "#2468e8"                                              -- jacket, open in front
    ball("chest", 0, .14, 0, .315, .235, .225)
    ball("hips", 0, .14, 0, .25, .12, .205)
    ring("hips", 0, .07, 0, .215, .05)
    limb("arm", .13, .115)
    ball("arm", 0, .02, 0, .165)
    tube("chest", { -.15, .30, 0, .07,  0, .28, -.13, .075,  .15, .30, 0, .07 })
    brick("chest", 0, .02, .24, .055, .36, .10, { cut = true, melt = .03 })
clay "#ffc934"                                              -- what shines: cuffs, buckle, star on the back
    ring("forearm", .01, -.01, 0, .105, .036, { turn = { 0, 0, 45 } })
    star("chest", 0, .14, -.215, .125, .025, 5)
    brick("hips", 0, .045, .235, .06, .045, .03)
clay "#6b3f26"                                              -- belt with bags
    ring("hips", 0, .045, 0, .225, .035)
    brick("hips", .21, 0, .1, .05, .07, .06, { both = true })
clay "#f4b58c"                                              -- skin
    limb("forearm", .078, .07)
    tube("head", { 0, -.06, 0, .10,  0, .08, 0, .1 })
    ball("head", 0, .31, 0, .315, .295, .29)
    ball("head", 0, .19, .06, .22, .15, .19)
    ball("head", 0, .27, .30, .045, .04, .05)
    ball("head", .31, .28, -.01, .05, .075, .05, { both = true })
    ball("head", .17, .22, .24, .07, .05, .05, { both = true, paint = "#ee7f62", edge = .04 })
clay("#333a4e", { melt = .014 })                            -- gloves, made to hold something
    ball("hand", 0, 0, 0, .105)
    for i = -1, 1 do ball("hand", .055, -.06, i * .062, .058) end
    tube("hand", { -.03, -.02, .08, .045,  .02, -.06, .125, .048,  .07, -.12, .11, .035 })
    ring("forearm", .17, -.17, 0, .072, .035, { turn = { 0, 0, 45 } })
clay "#ee3a24"                                              -- scarf
    ball("chest", 0, .335, .01, .215, .085, .195)
    ball("chest", .05, .30, .14, .13, .08, .08)
    ball("chest", 0, .32, -.19, .09, .07, .06)
    tube("scarf", { 0, 0, .06, .08,  .02, 0, -.17, .13,  0, 0, -.36, .15 }, { flat = { 1, .4, 1 } })
    tube("scarfEnd", { 0, 0, .02, .15,  -.05, 0, -.2, .12,  -.11, 0, -.44, .03 }, { flat = { 1, .4, 1 } })
    tube("scarfEnd", { 0, 0, .02, .15,  .06, 0, -.17, .11,  .12, 0, -.34, .03 }, { flat = { 1, .4, 1 } })
clay "#b8440f"                                              -- hair: a dark cap
    ball("head", 0, .39, -.06, .33, .25, .30)
    tube("head", { .29, .42, .04, .06,  .31, .30, .07, .045,  .29, .20, .09, .01 }, { both = true })
clay("#e56a1c", { melt = .012 })                            -- and a fire of big locks with free tips
    tube("head", { -.06, .52, .25, .08,  .10, .60, .33, .11,  .27, .57, .28, .08,  .40, .47, .18, .01 })
    tube("head", { -.06, .53, .25, .07,  -.20, .55, .28, .085,  -.32, .46, .23, .05,  -.38, .35, .17, .01 })
    tube("head", { -.15, .50, .14, .11,  -.25, .68, .13, .125,  -.34, .85, .02, .075,  -.38, .97, -.14, .01 })
    tube("head", { .16, .52, .10, .11,  .28, .70, .08, .125,  .41, .82, -.06, .075,  .50, .88, -.24, .01 })
    tube("head", { .26, .42, -.02, .11,  .37, .45, -.14, .10,  .50, .42, -.34, .01 })
    tube("head", { -.26, .42, -.02, .11,  -.37, .47, -.12, .10,  -.50, .47, -.30, .01 })
    tube("hair", { 0, .10, .24, .12,  -.01, .33, .25, .135,  .03, .54, .11, .085,  .10, .68, -.08, .01 })
    tube("hair", { -.13, .08, 0, .14,  -.19, .27, -.12, .13,  -.26, .40, -.28, .08,  -.31, .46, -.45, .01 })
    tube("hair", { .12, .08, 0, .14,  .15, .25, -.15, .13,  .20, .33, -.33, .08,  .23, .34, -.50, .01 })
    tube("hair", { 0, -.02, -.08, .14,  -.02, .03, -.24, .115,  -.05, .02, -.38, .065,  -.08, -.05, -.50, .01 })
    tube("hair", { .18, -.08, -.04, .12,  .29, -.09, -.14, .08,  .38, -.14, -.24, .01 })
    tube("hair", { -.18, -.08, -.04, .12,  -.30, -.08, -.14, .08,  -.40, -.11, -.26, .01 })
    tube("hair", { .02, -.20, -.05, .11,  .04, -.27, -.14, .07,  .07, -.36, -.19, .01 })
clay("#7c2f12", { cell = .014, soft = true })               -- brows
    tube("head", { .055, .385, .288, .022,  .12, .425, .288, .032,  .20, .425, .245, .02 }, { both = true })
clay("#ffffff", { cell = .014, gloss = .8, dents = 0, soft = true })                                    -- eyes
    ball("head", .115, .305, .268, .072, .088, .035, { both = true, turn = { 0, 20, 0 } })
clay("#12131f", { cell = .012, gloss = .2, dents = 0, soft = true })
    ball("head", .108, .30, .304, .042, .058, .020, { both = true, turn = { 0, 20, 0 } })
clay("#ffffff", { cell = .01, dents = 0, glow = .3, soft = true, near = true })
    ball("head", .128, .33, .320, .016, .018, .01)
    ball("head", -.090, .33, .322, .016, .018, .01)
clay("#96222e", { cell = .012, soft = true, near = true })  -- a broad, crooked grin
    tube("head", { -.10, .186, .232, .016,  0, .150, .262, .036,  .125, .196, .226, .018 })
clay("#ffffff", { cell = .011, soft = true, dents = 0, near = true })
    tube("head", { -.078, .186, .250, .018,  0, .164, .280, .027,  .10, .195, .246, .018 })
