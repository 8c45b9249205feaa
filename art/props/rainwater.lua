-- What the storm left. The tops of wide balls: as flat as water, and their edges lie under the ground.
thing { cell = .06, dents = 0, triangles = { 260, 100, 44 } }
clay("#49567c", { gloss = .35, melt = .05 })
    ball(0, -.55, 0, 2, .58, 1.4)
    ball(.7, -.55, .35, 1.3, .575, 1)
    ball(-.65, -.55, -.3, 1.2, .575, .9)
    brick(0, -1.07, 0, 4, 1, 4, { cut = true, melt = 0 })
