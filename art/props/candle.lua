-- Taller than a man, and burns as long as its boss lives; takes its colour from the fire within.
thing { cell = .05, dents = 2, triangles = { 700, 300, 100 } }
clay("#6b6078", { gloss = .7 })
    tube { 0, -.1, 0, .42,  .02, .5, 0, .34,  0, 1.5, 0, .30 }
    tube { .28, 1.4, .06, .08,  .34, .9, .08, .07,  .33, .6, .08, .09 }
    tube { -.22, 1.45, .18, .07,  -.27, 1.1, .22, .08 }
clay("#ffffff", { glow = 1, gloss = 0, dents = 0 })
    tube { 0, 1.62, 0, .13,  .03, 1.9, 0, .15,  0, 2.25, .02, .07,  -.02, 2.5, .02, .02 }
