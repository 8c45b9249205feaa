-- The ground bulges, and there he is.
takes(4, function()
    noise{band={420, 900}, sharpness=1, attack=.08, decay=.12, gain=.9}
    pop(vary(330), vary(900), .14, .08, .7)
    noise{band=1100, decay=.05, at=.12, gain=.5}
end)
