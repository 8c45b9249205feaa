-- Frost that runs over something: rising crackle, glassy end.
takes(2, function()
    noise{wave="crackle", density=160, band={1500, 4200}, attack=.12, decay=.35, gain=2.4}
    for i = 0, 5 do
        tone{pitch=vary(1300 + i * 330, .05), decay=.16, at=i * .045, gain=.22}
    end
    whoosh(900, 3500, .4, 0, .5)
end)
finish{room=.2, size=.3}
