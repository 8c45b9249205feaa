-- A crack, then a handful of glass marbles.
takes(3, function()
    noise{band={3600, 1600}, decay=.06, gain=1.4}
    thump(230, .08, 0, .8)
    for i = 1, 11 do
        tone{pitch=vary(2100, .45), decay=vary(.11, .4), at=.01 + i * vary(.022, .6), gain=vary(.24, .4)}
    end
end)
finish{room=.2, size=.3}
