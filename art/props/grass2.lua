-- Grows between slabs, with a flower.
thing { cell = .022, dents = 0, triangles = { 600, 200, 56 } }
clay("#a3b45c", { gloss = .1, glow = .06 })
    for i = 1, 5 do
        local x, z, far, tip = math.cos(i * 2.1), math.sin(i * 2.1), .04 + .012 * i, .20 + .02 * (i % 3)
        tube({ x * far, -.05, z * far, .034,  x * far * 1.4, .12, z * far * 1.5, .030,  x * far * 3.2, tip, z * far * 2.9, .004 }, { melt = .01 })
    end
clay("#f4e9c8", { gloss = .2 })
    ball(.02, .24, .02, .04, .03, .04)
