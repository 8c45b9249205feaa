-- Fallen, and blown into a corner.
thing { cell = .022, dents = 0, triangles = { 300, 110, 44 } }
for i, colour in ipairs { "#8f5f38", "#9c7f44", "#74492f" } do
    clay(colour, { gloss = .15, near = i == 3 })
    for j = 0, 1 do
        local turn, far = i * 2.2 + j * 3.4, .12 + .16 * ((i * 2 + j) % 3)
        ball(math.cos(turn) * far, .03, math.sin(turn) * far, .10, .03, .06, { turn = { 8 * i, turn * 50, 10 - 12 * j } })
    end
end
