-- A toy pistol: a round pop that falls, a cork's breath, a small click before both.
takes(3, function()
    tone{pitch={vary(880), 190}, decay=.13, drive=1.5}
    tone{wave="triangle", pitch={vary(420, .05), 120}, decay=.09, gain=.7}
    noise{band={3200, 900}, decay=.06, gain=.9}
    noise{wave="white", high=3000, decay=.012, gain=.35}
end)
finish{room=.12}
