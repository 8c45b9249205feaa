-- A slap into soft clay.
takes(6, function()
    thump(vary(165, .15), .08)
    noise{band={vary(1300), 420}, sharpness=1, decay=.06, gain=1.1}
    pop(vary(280), vary(520), .05, .015, .35)
end)
