-- The king of them all: a crown, a train, a sceptre that was somebody's leg.
figure(heavy { leg = .72, torso = .80, hip = .20, shoulder = .44, arm = .94, out = .65, extra = {
    bone("train", "chest", { 0, 1.30, -.34 }, { 0, .80, -.50 }, { loose = { stiffness = 130, damping = 16, wind = 3 } }),
    bone("hem", "train", { 0, .80, -.50 }, { 0, .25, -.70 }, { loose = { stiffness = 80, damping = 14, wind = 4 } }),
} }, { clips = { "biped", "heavy", "royal" } })
clay "#4fa386"
    tube("forearm", { .08, -.10, 0, .125,  .20, -.24, 0, .12,  .30, -.36, 0, .12 })
    ball("hand", 0, 0, 0, .165)
    for i = -1, 1 do tube("hand", { .07, -.08, .08 * i, .06,  .12, -.18, .09 * i, .03 }) end
    ball("head", 0, .36, .05, .37, .34, .34)
    ball("head", 0, .10, .15, .32, .16, .27)
    tube("head", { 0, -.08, 0, .15,  0, .08, .04, .15 })
    ball("head", 0, .28, .40, .075, .055, .07)
    ball("head", 0, .12, .41, .21, .07, .12, { cut = true, melt = .02 })
clay "#7c2456"                                              -- coat
    ball("chest", 0, .16, 0, .42, .36, .31)
    ball("hips", 0, .10, .02, .34, .28, .29)
    limb("arm", .17, .16)
    tube("forearm", { 0, 0, 0, .16,  .07, -.09, 0, .17 })
clay "#3d3252"
    ball("hips", 0, -.06, 0, .30, .17, .25)
    limb("thigh", .17, .15)
    limb("shin", .145, .11)
    ball("foot", 0, 0, .08, .16, .11, .24)
clay("#96265a", { melt = .06 })                             -- train
    tube("train", { 0, .10, .02, .32,  0, -.16, -.06, .36,  0, -.44, -.14, .40 }, { flat = { 1, 1, .30 } })
    tube("hem", { 0, .10, 0, .40,  0, -.12, -.10, .46 }, { flat = { 1, 1, .28 } })
clay("#fff8ec", { dents = 2.5 })                            -- ermine
    ring("chest", 0, .44, -.02, .34, .135, { turn = { 10, 0, 0 }, flat = { 1.15, 1, 1 } })
    tube("hem", { -.45, -.08, -.04, .07,  -.32, -.44, -.06, .085,  0, -.56, -.06, .09,  .32, -.44, -.06, .085,  .45, -.08, -.04, .07 })
clay("#2c2236", { cell = .018, near = true })
    for i = 0, 6 do
        local angle = i * .898 + .3
        ball("chest", math.cos(angle) * .40, .55 - .05 * math.sin(angle), math.sin(angle) * .35, .045, .05, .04)
    end
clay("#a8895e", { gloss = 1, melt = .015 })                 -- crown, long unpolished
    drum("head", 0, .66, .02, .30, .075, { round = .03, turn = { -6, 0, 6 } })
    for i = 0, 5 do
        local angle = i * 1.047 + .52
        local x, z = math.cos(angle), math.sin(angle)
        tube("head", { x * .25, .70, .02 + z * .25, .075,  x * .33, .93, .01 + z * .33, .02 })
    end
clay("#ff4fd0", { cell = .02, glow = 1.2, gloss = 1 })      -- a jewel on each point
    for i = 0, 5 do
        local angle = i * 1.047 + .52
        ball("head", math.cos(angle) * .335, .96, .01 + math.sin(angle) * .335, .055)
    end
clay "#6c2a5a"                                              -- what the crown stands on
    drum("head", 0, .70, .02, .24, .09, { round = .06 })
clay(boneWhite, { gloss = .5 })                             -- sceptre, along the hand
    tube("handR", { .10, -.30, .06, .06,  .02, .10, 0, .055,  -.10, .60, -.08, .06 })
    ball("handR", -.16, .70, -.08, .115)
    ball("handR", -.03, .73, -.10, .115)
    ball("handR", .10, -.36, .06, .09)
clay(mouthDark, { soft = true })
    ball("head", 0, .12, .26, .22, .08, .14)
clay(boneWhite, { cell = .016 })
    tube("head", { .13, .06, .38, .05,  .135, .20, .42, .012 }, { both = true })
    brick("head", .05, .165, .39, .035, .035, .02, { round = .014, near = true })
zombieEyes(.145, .37, .34, .10, { pupil = "#ff2bb8", glow = 1.2 })
