-- A road worker, tall and thin, who has taken his cone along.
figure(biped { leg = .74, torso = .50, hip = .11, shoulder = .22, arm = .74 }, { clips = { "biped", "marching" }, triangles = crowdTriangles })
clay "#b3a45c"
    zombieHands()
    zombieHead()
    limb("arm", .075, .07)
clay "#4a4458"                                              -- boots
    tube("shin", { 0, -.16, 0, .09,  0, -.26, 0, .085 })
    ball("foot", 0, -.03, .08, .10, .075, .17)
clay "#7c4a48"                                              -- vest
    ball("chest", 0, .08, 0, .24, .27, .19)
    ball("hips", 0, .14, .01, .20, .14, .17)
clay("#d8ccb0", { cell = .016 })                         -- bands that shine at night
    tube("chest", { .14, .32, .08, .035,  .13, .08, .19, .035,  .11, -.10, .18, .035 }, { both = true })
    tube("chest", { .14, .32, -.06, .035,  .02, .10, -.205, .035,  -.14, -.10, -.17, .035 }, { both = true })
clay "#5a6272"
    ball("hips", 0, -.02, 0, .165, .12, .14)
    limb("thigh", .095, .09)
    limb("shin", .095, .10)
clay("#96604e", { melt = .01 })                             -- the cone
    brick("head", 0, .49, -.02, .31, .035, .31, { round = .03, turn = { -8, 20, 0 } })
    tube("head", { 0, .50, -.02, .235,  0, .80, -.065, .135,  0, 1.06, -.10, .055 })
clay("#d8ccb0", { cell = .018 })
    drum("head", 0, .74, -.055, .185, .055, { round = .02, turn = { -8, 0, 0 } })
zombieFace()
