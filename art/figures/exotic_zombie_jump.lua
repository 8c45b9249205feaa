-- Was somebody's birthday rabbit.
figure(biped { leg = .50, torso = .44, hip = .15, shoulder = .23, arm = .50, extra = {
    bone("earR", "head", { .13, 1.46, -.02 }, { .20, 1.92, -.06 }, { loose = { stiffness = 110, damping = 5, wind = 2 } }),
    bone("earL", "head", { -.13, 1.46, -.02 }, { -.20, 1.92, -.06 }, { loose = { stiffness = 90, damping = 4, wind = 2 } }),
} }, { clips = { "biped", "hopping" } })
clay "#f4edf4"
    ball("chest", 0, .08, 0, .25, .25, .21)
    ball("hips", 0, .04, .01, .26, .23, .23)
    limb("arm", .10, .09)
    limb("forearm", .09, .09)
    ball("hand", 0, 0, 0, .12)
    limb("thigh", .14, .12)
    limb("shin", .11, .10)
    ball("foot", .01, -.03, .13, .13, .08, .27)
    ball("head", 0, .30, 0, .335, .315, .30)
    ball("head", 0, .27, .25, .225, .21, .16, { cut = true, melt = .03 })
    tube("earR", { 0, -.06, 0, .085,  .03, .20, -.02, .115,  .06, .42, -.03, .10,  .07, .54, -.03, .04 }, { flat = { 1, 1, .6 } })
    tube("earL", { 0, -.06, 0, .085,  -.03, .18, -.01, .115,  -.12, .34, .04, .10,  -.22, .32, .10, .04 }, { flat = { 1, 1, .6 } })
clay "#8fbf52"                                              -- the face in the hood
    ball("head", 0, .26, .10, .24, .23, .17)
    ball("head", 0, .14, .16, .17, .10, .14)
clay("#f58fb4", { cell = .018 })                            -- inner ears, tail, nose, belly, pads
    tube("earR", { .035, .14, .06, .05,  .06, .42, .05, .045 })
    tube("earL", { -.035, .12, .065, .05,  -.11, .31, .105, .045 })
    ball("hips", 0, .06, -.27, .14)
    ball("head", 0, .245, .285, .05, .038, .03)
    ball("hips", 0, .12, .17, .16, .17, .11)
clay(mouthDark, { soft = true })
    ball("head", 0, .15, .27, .105, .045, .04)
clay(boneWhite, { cell = .014 })                            -- two teeth are enough
    brick("head", .038, .125, .305, .034, .062, .018, { round = .012 })
    brick("head", -.038, .13, .305, .034, .056, .018, { round = .012 })
zombieEyes(.10, .33, .235, .075)
