-- A drop that is too large to be healthy. It falls head first.
thing { cell = .025, dents = 0 }
clay("#e02038", { glow = .6, gloss = 1 })
    ball(0, 0, 0, .26)
    tube({ 0, 0, 0, .24, .02, .03, -.34, .14, .0, .04, -.66, .02 })
    ball(.2, .1, -.42, .06)
    ball(-.17, -.06, -.6, .045)
