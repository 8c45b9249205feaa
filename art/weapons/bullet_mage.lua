-- An enemy sent it: red, round and slow enough to dodge.
bullet { cell = .025, triangles = { 400, 180, 70 } }
clay("#ff2a3c", { glow = .9 })
    ball(0, 0, 0, .2)
    tube { 0, 0, 0, .15,  0, .03, -.3, .09,  0, 0, -.6, .008 }
clay("#4a0a2c", { soft = true })
    ball(.07, .15, .09, .05, .06, .045)
    ball(-.07, .15, .09, .05, .06, .045)
