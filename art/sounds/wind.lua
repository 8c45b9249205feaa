-- Comes round the corner, whistles, and leaves.
takes(4, function()
    local high = vary(620, .25)
    noise{band={0, 240, 1.7, vary(520, .2), 4, 220}, sharpness=1.1, attack=1.5, hold=.7, decay=1.9, gain=2.2}
    noise{band={0, high * .7, 1.6, high * 1.25, 3.4, high * .6}, sharpness=7, attack=1.3, hold=.4, decay=1.7, gain=1.1}
    noise{wave="crackle", density=26, band=3800, attack=1.2, hold=.6, decay=1.6, gain=.6}
end)
finish{room=.25, size=.8}
