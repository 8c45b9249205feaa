-- A stone that is late.
thing { cell = .05, dents = 4, triangles = { 900, 320, 120 } }
clay "#4a3440"
    ball(0, 0, 0, .5, .46, .52)
    ball(.26, .16, .1, .3)
clay("#ff6a10", { glow = 1 })
    for i = 0, 4 do
        local x, z = math.cos(i * 1.257), math.sin(i * 1.257)
        tube { x * .3, .2, z * .3, .2,  x * .34, .7, z * .34, .12,  x * .1, 1.3 + .1 * (i % 2), z * .1, .01 }
    end
clay("#ffd84a", { glow = 1.1 })
    ball(0, .42, 0, .3, .34, .3)
