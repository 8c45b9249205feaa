-- Shows the way to something: two fat heads, the second a little behind.
thing { cell = .05, dents = 0, triangles = { 900, 420, 160 } }
for i = 0, 1 do
    clay(i == 0 and "#8fe8ff" or "#5fc4ee", { gloss = .6, glow = .5 })
        for side = -1, 1, 2 do
            brick(side * .3, 0, .25 - i * .5, .46, .11, .15, { turn = { 0, side * 45, 0 }, round = .08 })
        end
end
