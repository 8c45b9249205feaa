-- A heavy thing that turns over and over through the air.
takes(3, function()
    noise{band={vary(500), 1300}, sharpness=1.8, attack=.05, hold=.06, decay=.3, tremolo=.85, tremoloRate=15, gain=1.6}
    tone{pitch={150, 240}, attack=.03, decay=.22, tremolo=.7, tremoloRate=15, gain=.35}
end)
