-- What is left of the butcher: his trousers still stand.
butcher()
clay("#2a2030", { dents = 2.5, cell = .03 })                -- burnt all around
    ball("hips", 0, .06, 0, .40, .09, .36)
    for i = 0, 6 do
        local turn = i * 360 / 7
        local x, z = .33 * math.sin(math.rad(turn)), .30 * math.cos(math.rad(turn))
        tube("hips", { x, .06, z, .07,  x * 1.12, .18 + .05 * (i % 3), z * 1.12, .012 })
    end
clay("#ff8a14", { glow = 1, melt = .03 })                   -- and still glowing within
    ball("hips", 0, .10, 0, .28, .07, .25)
clay("#f6efe2", { melt = .02 })                             -- a rag of the apron
    brick("hips", .06, -.14, .37, .15, .16, .02, { round = .02, turn = { -8, 8, 4 } })
