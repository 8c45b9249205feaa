-- A broad swing with a ring at its tip.
takes(4, function()
    noise{band={0, 500, .07, vary(2500), .2, 900}, sharpness=1.5, attack=.05, decay=.17, gain=1.8}
    tone{pitch=vary(1250, .05), fmRatio=2.41, fmDepth={1.4, 0}, attack=.05, decay=.22, gain=.16}
end)
