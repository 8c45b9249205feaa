-- Fire at a muzzle, for one or two frames: orange, yellow, white.
thing { cell = .025, dents = 0 }
clay("#ff7a10", { glow = 1.1 })
    for i = 0, 5 do
        local x, y, reach = math.cos(i * 1.047 + .3), math.sin(i * 1.047 + .3), .34 + .1 * (i % 2)
        tube({ 0, 0, 0, .09,  x * .15, y * .15, .12, .08,  x * reach, y * reach, .26, .004 })
    end
    tube({ 0, 0, -.02, .12,  0, 0, .3, .15,  0, 0, .95, .005 })
clay("#ffd23a", { glow = 1.2 })
    tube({ 0, 0, 0, .10,  0, 0, .28, .17,  0, 0, .75, .01 })
    for i = 0, 2 do
        local x, y = math.cos(i * 2.094 + .3), math.sin(i * 2.094 + .3)
        tube({ 0, 0, .02, .06,  x * .13, y * .13, .13, .095,  x * .26, y * .26, .2, .01 })
    end
clay("#fff6d0", { glow = 1.2 })
    tube({ 0, .05, .04, .08,  0, .08, .24, .13,  0, .04, .5, .01 })
