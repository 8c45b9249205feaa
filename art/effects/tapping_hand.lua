-- Shows where to tap: a white glove whose finger tip is at 0, 0, 0, towards the camera.
thing { cell = .02, dents = 0, triangles = { 900, 700, 500 } }
lay(0, 0, 0, { 33, 0, 0 })
clay("#f4f0ff", { gloss = .3 })
    tube { 0, -.06, 0, .07,  .06, -.34, 0, .085 }                   -- the finger
    ball(.14, -.5, 0,  .2, .2, .1)
    for i = 1, 3 do tube { .06 + i * .085, -.34 - i * .02, -.04, .075,  .05 + i * .085, -.46, -.06, .07 } end
    tube { -.02, -.5, 0, .07,  -.12, -.36, 0, .06 }                 -- the thumb
clay("#2f86d8", { gloss = .3 })
    brick(.22, -.76, 0,  .19, .07, .11, { turn = { 0, 0, 14 }, round = .05 })
