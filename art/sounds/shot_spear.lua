-- One straight thrust, wood at its end.
takes(4, function()
    whoosh(900, vary(3000), .13, 0, 1.5)
    tone{wave="triangle", pitch={vary(480), 350}, at=.06, decay=.06, gain=.6}
    noise{band=1300, sharpness=3, at=.06, decay=.03, gain=.5}
end)
