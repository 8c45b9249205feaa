-- The blow that counts: a crack, a weight, a gleam.
takes(4, function()
    thump(vary(130), .14, 0, 1.3)
    noise{band={3800, 900}, decay=.07, gain=1.5, drive=2}
    click(3200, 0, .8)
    tone{pitch=vary(1320, .03), fmRatio=2, fmDepth={1, 0}, at=.015, decay=.17, gain=.35}
end)
