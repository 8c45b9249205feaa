-- Small life on the ground.
thing { cell = .03, triangles = { 300, 90, 36 } }
clay "#a39ca2"
    ball(0, .04, 0, .12, .08, .10)
    ball(.2, .02, .08, .07, .05, .06)
    ball(-.08, .02, .17, .05, .04, .05)
