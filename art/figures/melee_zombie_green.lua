-- One of the crowd, with an open brain.
walker { skin = "#8ab04a", shirt = "#9c5340", trousers = "#4c4660" }
clay("#ef8fa0", { gloss = .7, cell = .018, melt = .012 })
    for i = 0, 5 do
        local angle = i * 1.047
        ball("head", .07 + math.cos(angle) * .085, .545, math.sin(angle) * .09, .065, .065, .06)
    end
    ball("head", .035, .585, 0, .05, .06, .12)
    ball("head", .105, .585, 0, .05, .06, .12)
