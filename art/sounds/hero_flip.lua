-- Head over heels: two turns of air.
takes(3, function()
    noise{band={0, 600, .08, 2000, .16, 800, .24, 2400}, sharpness=2, attack=.04, hold=.1, decay=.18, gain=1.6}
    tone{pitch={0, vary(330), .12, 520, .15, 390, .3, 700}, attack=.02, decay=.28, gain=.5}
end)
