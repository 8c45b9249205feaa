-- Hawk... ptoo.
takes(3, function()
    noise{band=vary(700), sharpness=2, tremolo=.8, tremoloRate=36, attack=.05, decay=.12, gain=1}
    pop(vary(420), 1100, .09, .12, .7)
    noise{band={2600, 1100}, decay=.08, at=.12, gain=1}
end)
