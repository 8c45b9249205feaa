-- A plumber, short and stout, whose last job came back at him.
figure(biped { leg = .42, torso = .54, hip = .17, shoulder = .31, arm = .56, out = .8 }, { clips = { "biped", "waddling" }, triangles = crowdTriangles })
clay "#cfc4a4"
    zombieHands(1.25)
    limb("arm", .11, .095)
    ball("chest", 0, .14, 0, .33, .25, .27)
    zombieHead()
clay "#4e7288"                                              -- dungarees
    ball("hips", 0, .08, .03, .345, .26, .325)
    limb("thigh", .145, .14)
    limb("shin", .135, .11)
    brick("chest", 0, .06, .24, .17, .15, .06, { round = .05, turn = { -8, 0, 0 } })
    tube("chest", { .15, .16, .28, .05,  .22, .38, .10, .055,  .12, .34, -.20, .055,  -.08, .08, -.30, .055 }, { both = true, melt = .01 })
clay("#b8a070", { cell = .016, near = true })               -- buttons
    ball("chest", .14, .17, .335, .04, .04, .025, { both = true })
clay("#a0604c", { cell = .018 })                            -- a patch on the seat
    brick("hips", .12, .06, -.29, .085, .075, .035, { round = .02, turn = { 8, -20, 12 } })
clay "#6a4a3c"
    ball("foot", 0, -.01, .07, .13, .095, .18)
clay("#8c5458", { gloss = .8, melt = .02 })                 -- the plunger
    drum("head", 0, .52, 0, .235, .075, { round = .05 })
    ball("head", 0, .60, 0, .17, .12, .17)
    ring("head", 0, .46, 0, .235, .035)
clay "#e0b070"
    tube("head", { 0, .68, 0, .05,  .02, 1.12, -.06, .05 })
zombieFace()
