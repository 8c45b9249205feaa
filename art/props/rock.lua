-- A boulder with moss on its back.
thing { cell = .05, dents = 4 }
clay "#86818e"
    ball(0, .22, 0, .62, .46, .5, { turn = { 0, 20, 8 } })
    ball(.45, .12, .25, .34, .28, .32)
    brick(-.2, .3, -.1, .34, .3, .32, { round = .12, turn = { 10, 30, 14 }, melt = .12 })
clay "#66804a"
    ball(-.1, .60, -.06, .34, .10, .28)
    ball(.1, .62, .05, .2, .08, .2)
