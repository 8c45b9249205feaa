-- A spring in the knees.
takes(3, function()
    tone{pitch={vary(380), vary(860)}, attack=.008, decay=.16}
    tone{wave="square", width=.3, pitch={vary(380), 860}, low=2600, decay=.12, gain=.2}
    whoosh(500, 1800, .14, 0, .5)
end)
