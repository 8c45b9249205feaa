-- Burns, and wants to tell somebody.
figure(biped { leg = .58, torso = .44, hip = .12, shoulder = .22, arm = .62, extra = {
    bone("flame", "head", { 0, 1.46, -.04 }, { 0, 1.90, -.10 }, { loose = { stiffness = 60, damping = 5, wind = 5 } }),
    bone("blaze", "chest", { 0, .94, -.18 }, { 0, 1.24, -.50 }, { loose = { stiffness = 60, damping = 5, wind = 5 } }),
} }, { clips = { "biped", "burning" } })
clay("#6a6072", { gloss = .08, dents = 2 })                  -- ash
    bareFeet()
    zombieHands()
    zombieHead()
    limb("arm", .08, .07)
    limb("shin", .085, .075)
    ball("chest", 0, .10, 0, .23, .25, .18)
    ball("hips", 0, .06, 0, .18, .18, .15)
clay "#43354a"                                              -- what is left of his trousers
    ball("hips", 0, -.02, 0, .185, .12, .155)
    limb("thigh", .115, .105)
    tube("shinL", { 0, 0, 0, .10,  0, -.06, 0, .10 })
clay("#98402f", { glow = .35, melt = .05 })                 -- embers under the crust, and the fire
    ball("flame", 0, -.02, 0, .29, .16, .27)
    tube("flame", { .14, .04, .06, .13,  .22, .20, .02, .09,  .20, .36, -.04, .012 })
    tube("flame", { -.14, .04, .04, .13,  -.23, .24, 0, .09,  -.22, .42, -.08, .012 })
    tube("flame", { 0, .06, -.04, .17,  .03, .36, -.08, .11,  -.02, .62, -.14, .012 })
    tube("flame", { 0, 0, -.16, .13,  0, .12, -.32, .08,  0, .30, -.42, .012 })
    ball("blaze", 0, 0, -.02, .19, .20, .11)
    tube("blaze", { 0, .04, -.04, .14,  0, .18, -.20, .10,  0, .42, -.32, .012 })
    tube("blaze", { .10, -.06, -.02, .10,  .14, 0, -.20, .07,  .12, .18, -.32, .012 }, { both = true })
    ball("hand", .02, .02, 0, .125, .09, .12)
    tube("chest", { -.16, .20, .15, .03,  -.04, .10, .195, .03,  -.08, 0, .19, .03,  .06, -.08, .17, .03 })
    tube("chest", { .16, .16, .14, .028,  .08, .06, .185, .028 })
clay("#eeae72", { glow = .5, melt = .05 })                 -- its heart
    ball("flame", 0, .04, .06, .22, .13, .21)
    tube("flame", { 0, .08, .10, .12,  .05, .24, .09, .09,  .01, .44, .04, .012 })
    ball("blaze", 0, .08, -.18, .09, .12, .07)
zombieFace()
