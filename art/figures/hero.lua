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
clay "#333a4e"                                              -- gloves
    ball("hand", 0, 0, 0, .115)
    ring("forearm", .17, -.17, 0, .07, .035, { turn = { 0, 0, 45 } })
clay "#ee3a24"                                              -- scarf
    ball("chest", 0, .335, .01, .215, .085, .195)
    ball("chest", .05, .30, .14, .13, .08, .08)
    tube("scarf", { 0, 0, .06, .07,  .02, 0, -.17, .10,  0, 0, -.36, .12 }, { flat = { 1, .5, 1 } })
    tube("scarfEnd", { 0, 0, .02, .12,  0, 0, -.2, .13,  0, 0, -.40, .10 }, { flat = { 1, .5, 1 } })
clay "#b8440f"                                              -- hair: a dark cap
    ball("head", 0, .39, -.06, .33, .25, .30)
    tube("head", { .29, .42, .04, .06,  .31, .30, .07, .045,  .29, .20, .09, .01 }, { both = true })
clay("#e56a1c", { melt = .012 })                            -- and big locks with free tips, thrown to one side and back
    tube("head", { -.10, .50, .25, .07,  .02, .61, .28, .11,  .17, .63, .22, .10,  .30, .55, .12, .06,  .37, .45, .04, .01 })
    tube("head", { -.16, .52, .18, .08,  -.08, .69, .20, .12,  .09, .79, .10, .115,  .27, .77, -.04, .07,  .40, .70, -.14, .01 })
    tube("head", { -.12, .53, .22, .07,  -.25, .50, .24, .065,  -.35, .38, .18, .01 })
    tube("head", { .26, .46, -.04, .11,  .33, .50, -.20, .10,  .41, .48, -.38, .01 })
    tube("hair", { -.25, .04, .20, .09,  -.22, .24, .18, .125,  -.08, .38, .06, .12,  .10, .43, -.10, .07,  .22, .42, -.24, .01 })
    tube("hair", { -.27, .02, .04, .09,  -.29, .16, -.02, .12,  -.22, .26, -.20, .10,  -.16, .30, -.40, .01 })
    tube("hair", { .10, .18, .02, .13,  .17, .24, -.14, .11,  .22, .24, -.30, .06,  .26, .22, -.44, .01 })
    tube("hair", { -.14, 0, -.10, .13,  -.22, 0, -.26, .09,  -.30, -.04, -.42, .01 })
    tube("hair", { .06, -.04, -.12, .14,  .08, -.08, -.28, .10,  .12, -.16, -.44, .01 })
clay("#7c2f12", { cell = .014, soft = true })               -- brows
    tube("head", { .055, .385, .288, .022,  .12, .425, .288, .032,  .20, .425, .245, .02 }, { both = true })
clay("#ffffff", { cell = .014, gloss = .8, dents = 0, soft = true })                                    -- eyes
    ball("head", .115, .305, .268, .072, .088, .035, { both = true, turn = { 0, 20, 0 } })
clay("#12131f", { cell = .012, gloss = .2, dents = 0, soft = true })
    ball("head", .105, .30, .295, .042, .058, .022, { both = true, turn = { 0, 18, 0 } })
clay("#ffffff", { cell = .01, dents = 0, glow = .3, soft = true, near = true })
    ball("head", .125, .33, .314, .016, .018, .01)
    ball("head", -.088, .33, .314, .016, .018, .01)
clay("#b8323c", { cell = .012, soft = true, near = true })  -- a broad, crooked grin
    tube("head", { -.085, .178, .235, .022,  0, .150, .262, .034,  .115, .185, .232, .024 })
clay("#ffffff", { cell = .011, soft = true, dents = 0, near = true })
    tube("head", { -.07, .186, .247, .018,  0, .166, .276, .024,  .095, .193, .245, .018 })
