-- Who plays: wide at the top, big hands, bigger boots. `colours` dresses him.

-- A big lock of hair whose tip glows like a flame's.
local function lock(bone, points)
    tube(bone, points)
    local x, y, z = table.unpack(points, #points - 3)
    ball(bone, x, y, z, .08, { paint = "#ffb030", edge = .10 })
end

function adventurer(colours)
    figure(hero { leg = .66, torso = .50, hip = .14, shoulder = .29, arm = .60, extra = {
        bone("hair", "head", { 0, 1.62, -.12 }, { -.10, 1.80, -.60 }, { loose = { stiffness = 260, damping = 11, wind = 1.5 } }),
        bone("scarf", "chest", { 0, 1.10, -.17 }, { 0, 1.10, -.52 }, { loose = { stiffness = 70, damping = 6, wind = 9 } }),
        bone("scarfEnd", "scarf", { 0, 1.10, -.52 }, { 0, 1.10, -.92 }, { loose = { stiffness = 50, damping = 5, wind = 9 } }),
    } }, { triangles = { 14000, 3000, 900 }, clips = { "hero", "hero_parkour", "hero_moments" } })

    clay(colours.trousers)                                      -- trousers
        ball("hips", 0, 0, 0, .21, .14, .17)
        limb("thigh", .13, .115)
        tube("shin", { 0, 0, 0, .115,  0, -.12, 0, .10 })
    clay(colours.boots)                                         -- boots
        tube("shin", { 0, -.13, 0, .118,  0, -.19, 0, .115 })
        ball("foot", 0, .025, .08, .125, .10, .20)
        ring("shin", 0, -.12, 0, .092, .042)
    clay "#f2e3c2"                                              -- soles, shirt
        ball("foot", 0, -.065, .075, .14, .05, .225)
        ball("chest", 0, .12, .02, .2, .27, .19)
    clay(colours.jacket)                                        -- jacket, open in front
        ball("chest", 0, .14, 0, .315, .235, .225)
        ball("hips", 0, .14, 0, .25, .12, .205)
        ring("hips", 0, .07, 0, .215, .05)
        limb("arm", .13, .115)
        ball("arm", 0, .02, 0, .165)
        tube("chest", { -.15, .30, 0, .07,  0, .28, -.13, .075,  .15, .30, 0, .07 })
        brick("chest", 0, .02, .24, .055, .36, .10, { cut = true, melt = .03 })
    clay "#ffc934"                                              -- what shines: cuffs, buckle, star on the back
        ring("forearm", .022, -.022, 0, .108, .044, { turn = { 0, 0, 45 } })
        star("chest", 0, .14, -.215, .125, .025, 5)
        brick("hips", 0, .045, .235, .06, .045, .03)
    clay "#6b3f26"                                              -- belt with bags
        ring("hips", 0, .045, 0, .225, .035)
        brick("hips", .21, 0, .1, .05, .07, .06, { both = true })
    clay "#ffc39a"                                              -- skin
        limb("forearm", .078, .07)
        tube("head", { 0, -.06, 0, .10,  0, .08, 0, .1 })
        ball("head", 0, .33, 0, .345, .32, .315)
        ball("head", 0, .20, .07, .25, .165, .21)
        ball("head", 0, .285, .325, .05, .045, .055)
        ball("head", .335, .29, -.01, .055, .08, .055, { both = true })
        ball("head", .19, .225, .26, .075, .055, .055, { both = true, paint = "#ee7f62", edge = .04 })
    clay("#333a4e", { melt = .014 })                            -- gloves, made to hold something
        ball("hand", 0, 0, 0, .105)
        for i = -1, 1 do ball("hand", .055, -.06, i * .062, .058) end
        tube("hand", { -.03, -.02, .08, .045,  .02, -.06, .125, .048,  .07, -.12, .11, .035 })
        ring("forearm", .17, -.17, 0, .072, .035, { turn = { 0, 0, 45 } })
    clay(colours.scarf)                                         -- scarf
        ball("chest", 0, .335, .01, .215, .085, .195)
        ball("chest", .05, .30, .14, .13, .08, .08)
        ball("chest", 0, .32, -.19, .09, .07, .06)
        tube("scarf", { 0, 0, .06, .08,  .02, 0, -.17, .13,  0, 0, -.36, .15 }, { flat = { 1, .4, 1 } })
        tube("scarfEnd", { 0, 0, .02, .15,  -.05, 0, -.2, .12,  -.11, 0, -.44, .03 }, { flat = { 1, .4, 1 } })
        tube("scarfEnd", { 0, 0, .02, .15,  .06, 0, -.17, .11,  .12, 0, -.34, .03 }, { flat = { 1, .4, 1 } })
    clay(colours.cap)                                           -- hair: a dark cap
        ball("head", 0, .42, -.06, .36, .27, .325)
        tube("head", { .32, .45, .04, .065,  .335, .32, .075, .05,  .31, .21, .10, .01 }, { both = true })
    clay(colours.hair, { melt = .012 })                         -- and big soft locks with free tips, thrown back and to one side
        lock("head", { .12, .55, .27, .08,  0, .67, .31, .125,  -.20, .69, .26, .12,  -.37, .67, .12, .08,  -.50, .75, 0, .01 })
        lock("head", { .18, .57, .18, .09,  .12, .79, .22, .135,  -.08, .91, .13, .135,  -.30, .93, -.02, .09,  -.46, 1.04, -.15, .01 })
        lock("head", { .13, .57, .24, .075,  .27, .55, .27, .075,  .40, .45, .20, .01 })
        lock("hair", { .24, .12, .20, .10,  .25, .35, .18, .14,  .11, .52, .06, .14,  -.08, .60, -.11, .09,  -.19, .74, -.24, .01 })
        lock("hair", { .30, .08, .04, .13,  .35, .24, -.04, .14,  .30, .41, -.17, .11,  .22, .57, -.28, .01 })
        lock("hair", { .05, .18, -.02, .17,  -.05, .31, -.16, .15,  -.17, .40, -.27, .09,  -.27, .54, -.36, .01 })
        lock("hair", { -.26, .06, .06, .13,  -.39, .11, -.08, .12,  -.53, .20, -.22, .01 })
        lock("hair", { .20, -.02, -.06, .16,  .21, .03, -.20, .13,  .16, .13, -.32, .08,  .08, .27, -.40, .01 })
        lock("hair", { -.08, .02, -.08, .17,  -.17, .06, -.21, .135,  -.28, .14, -.31, .08,  -.41, .27, -.37, .01 })
        lock("hair", { .08, -.16, -.06, .15,  -.02, -.18, -.16, .11,  -.14, -.14, -.24, .07,  -.27, -.05, -.28, .01 })
    clay("#7c2f12", { cell = .014, soft = true })               -- brows, one of them raised
        tube("head", { .055, .442, .316, .026,  .13, .478, .315, .040,  .225, .460, .268, .024 })
        tube("head", { -.055, .466, .318, .026,  -.13, .515, .305, .040,  -.225, .488, .262, .024 })
    clay("#ffffff", { cell = .014, gloss = .8, dents = 0, soft = true })  -- eyes
        ball("head", .125, .33, .292, .084, .104, .040, { both = true, turn = { 0, 20, 0 } })
    clay("#12131f", { cell = .012, gloss = .2, dents = 0, soft = true })
        ball("head", .112, .328, .330, .046, .064, .022, { both = true, turn = { 0, 20, 0 } })
    clay("#ffffff", { cell = .01, dents = 0, glow = .3, soft = true, near = true })
        ball("head", .132, .360, .350, .019, .022, .01)
        ball("head", -.090, .360, .352, .019, .022, .01)
    clay("#a62a36", { cell = .012, soft = true, near = true })  -- a broad, crooked grin
        tube("head", { -.115, .208, .252, .022,  -.02, .160, .288, .042,  .135, .212, .248, .026 })
    clay("#ffffff", { cell = .011, soft = true, dents = 0, near = true })
        tube("head", { -.095, .212, .270, .018,  -.01, .180, .308, .028,  .112, .218, .268, .020 })
end
