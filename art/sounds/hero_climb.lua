-- A hand finds the edge, a boot pushes.
takes(4, function()
    noise{band=vary(1500), sharpness=1.3, attack=.01, decay=.06, gain=1}
    thump(vary(210), .06, .05, .8)
    noise{band={700, 1300}, attack=.02, decay=.09, at=.07, gain=.5}
end)
