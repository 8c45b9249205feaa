-- Shows a figure off.
thing { cell = .06, dents = .5, triangles = { 900, 400, 160 } }
clay("#4a3a70", { gloss = .3 })
    drum(0, -.08, 0, .92, .075)
    ring(0, -.05, 0, .95, .06)
