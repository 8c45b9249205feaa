-- Where clay hits the ground.
thing { cell = .035, dents = 2 }
clay("#86ad45", { gloss = .8 })
    ball(0, 0, 0, .42, .05, .36)
    for i = 1, 7 do
        local x, z, far = math.cos(i * .95), math.sin(i * .95), .42 + .14 * (i % 3)
        ball(x * far, 0, z * far, .13, .04, .1)
        ball(x * (far + .25), 0, z * (far + .2), .06, .035, .06)
    end
