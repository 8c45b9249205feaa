-- A thud out of the tube, then a hiss that hurries away.
takes(2, function()
    thump(vary(120), .2)
    noise{band={380, 2100}, sharpness=1, attack=.04, hold=.08, decay=.42, gain=1.3, drive=1}
    tone{wave="saw", pitch={140, 420}, low={700, 2400}, attack=.03, decay=.38, gain=.3, wander=.6}
end)
finish{room=.12, size=.3}
