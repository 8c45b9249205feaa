-- What breaks out of a mutant's back, shoulders and head. He has the crowd's own build: see `walker`.
figure(biped { leg = .56, torso = .46, hip = .13, shoulder = .24, arm = .66 }, { clips = {}, triangles = { 1500, 600, 220 } })
clay("#3a2350", { gloss = .7 })
    for i = 0, 2 do tube("chest", { 0, .30 - i * .16, -.14, .07,  0, .38 - i * .16, -.34, .05,  0, .50 - i * .17, -.46, .015 }) end
    tube("chest", { .14, .18, -.12, .06,  .22, .26, -.28, .04,  .28, .38, -.36, .012 }, { both = true })
    tube("arm", { 0, .03, 0, .09,  .10, .16, -.03, .055,  .16, .32, -.04, .012 }, { both = true })
    tube("head", { .13, .50, -.02, .06,  .20, .62, -.04, .045,  .22, .78, -.02, .012 }, { both = true })
