-- Comes out of the fire and dances on, flat above the ground.
thing { cell = .035, dents = 0, triangles = { 900, 380, 140 } }
clay("#d8dcec", { gloss = 1 })
    drum(0, .30, 0, 1.25, .05)
    for i = 0, 9 do
        local turn = i * 36
        local x, z = math.sin(math.rad(turn)), math.cos(math.rad(turn))
        tube({ x * 1.12, .30, z * 1.12, .16,  x * 1.72 + z * .22, .30, z * 1.72 - x * .22, .02 }, { melt = 0 })
    end
clay("#ff3a2a", { glow = .8, gloss = .8 })
    ring(0, .345, 0, .86, .07)
clay("#3a2448", { gloss = .8 })
    drum(0, .34, 0, .34, .10)
