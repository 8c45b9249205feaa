-- Whoomp: fire that leaves the barrel all at once.
takes(3, function()
    thump(vary(130), .18)
    noise{band={0, 350, .09, 1500, .4, 500}, sharpness=.8, attack=.02, hold=.06, decay=.36, gain=1.6, drive=1.5}
    noise{wave="crackle", density=120, band=1900, attack=.05, decay=.4, gain=1.2}
end)
