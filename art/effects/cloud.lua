-- A lump of smoke or fire; takes the colour of the blast that it comes from.
thing { cell = .07, dents = 1, triangles = { 500, 260, 120 } }
clay("#ffffff", { gloss = .05, glow = .35 })
    ball(0, 0, 0, .38)
    ball(.26, .08, .1, .27)
    ball(-.24, .05, .12, .28)
    ball(.04, .2, -.2, .27)
    ball(-.05, -.1, .26, .24)
