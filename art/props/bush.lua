-- Came up through the slabs.
thing { cell = .045, dents = 5, triangles = { 700, 240, 80 } }
clay("#5f7a3c", { gloss = .1, melt = .1 })
    ball(0, .26, 0, .5, .38, .46)
    ball(.42, .18, .16, .32, .26, .3)
    ball(-.38, .18, -.12, .34, .28, .3)
clay("#86a04c", { gloss = .1 })
    ball(-.05, .52, .04, .32, .17, .3)
    ball(.4, .36, .14, .2, .11, .18)
clay("#f0b8c4", { gloss = .2, cell = .03 })
    ball(.12, .68, -.05, .07, .05, .07)   ball(-.22, .62, .14, .07, .05, .07)   ball(.46, .46, .2, .065, .05, .065)
