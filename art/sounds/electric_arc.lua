-- Current that jumps over and hums a moment.
takes(3, function()
    tone{wave="saw", pitch=vary(118, .06), band={2600, 1500}, tremolo=.8, tremoloRate=vary(31), decay=.38, gain=1.6}
    tone{wave="square", pitch={vary(1100), 420}, wander=8, low=4000, decay=.1, gain=.5}
    noise{wave="crackle", density=300, band=2900, decay=.35, gain=1.5}
end)
