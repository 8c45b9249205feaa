-- Fat that drops into a fire.
takes(4, function()
    noise{band={vary(2800), 1300}, sharpness=.9, attack=.008, decay=.15, gain=1}
    noise{wave="crackle", density=220, band=2000, decay=.16, gain=1.1}
    thump(170, .06, 0, .6)
end)
