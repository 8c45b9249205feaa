-- A toy pistol: a round pop that falls, and a cork's breath.
takes(3, function()
    thump(vary(190), .13)
    tone{wave="triangle", pitch={vary(900), 240}, decay=.08, gain=.6}
    noise{band={3000, 900}, decay=.06, gain=.9}
    click(3600, 0, .6)
end)
finish{room=.1}
