-- Three that were stacked, and one that rolled off.
thing { cell = .04, triangles = { 900, 320, 130 } }
clay "#3d3a48"
    ring(0, .11, 0, .28, .115, { melt = 0 })
    ring(.04, .33, .02, .28, .115, { melt = 0 })
    ring(-.03, .55, 0, .28, .115, { melt = 0 })
    ring(.62, .11, .3, .28, .115, { melt = 0 })
