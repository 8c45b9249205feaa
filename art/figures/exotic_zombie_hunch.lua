-- Never found the way out of the habit: still carries his own gravestone.
figure(biped { leg = .50, torso = .44, hip = .15, shoulder = .28, arm = .70, out = .6 }, { clips = { "biped", "dragging" } })
clay "#9db4b0"
    bareFeet()
    zombieHands(1.3)
    limb("arm", .11, .095)
    ball("chest", 0, .16, -.14, .30, .27, .28)
    zombieHead()
clay "#6a4a86"                                              -- a monk's frock
    ball("chest", 0, .06, -.02, .30, .23, .26)
    ball("hips", 0, .06, 0, .27, .22, .24)
    limb("thigh", .145, .16)
    tube("shin", { 0, .02, 0, .145,  0, -.06, 0, .15 })
    ring("chest", 0, .28, .02, .20, .085, { turn = { 24, 0, 0 } })
clay("#bcb4cc", { dents = 2.2, gloss = .1, melt = .02 })    -- the stone, round at the top
    brick("chest", 0, .16, -.56, .32, .34, .085, { round = .05, turn = { -40, 0, 0 } })
    drum("chest", 0, .42, -.78, .32, .085, { round = .05, turn = { 50, 0, 0 } })
clay("#5d5470", { cell = .018 })                            -- a cross on it
    brick("chest", 0, .20, -.73, .055, .27, .03, { round = .015, turn = { -40, 0, 0 } })
    brick("chest", 0, .28, -.795, .17, .055, .03, { round = .015, turn = { -40, 0, 0 } })
clay("#84b040", { dents = 2 })                              -- moss
    ball("chest", .27, -.02, -.46, .11, .13, .12)
    ball("chest", -.29, .26, -.70, .08, .12, .10)
clay "#d9a860"                                              -- the rope
    tube("chest", { .24, .10, -.42, .035,  .32, .28, -.10, .04,  .20, .26, .20, .04,  0, .04, .27, .04,  -.22, -.12, .20, .04,  -.30, -.04, -.10, .04,  -.24, .02, -.40, .035 }, { melt = .01 })
zombieFace()
