-- A blow that glances off: bright, round, reassuring.
takes(3, function()
    tone{pitch={vary(760, .05), 700}, fmRatio=1.41, fmDepth={2.5, 0}, decay=.3}
    tone{pitch=vary(1568, .03), decay=.2, gain=.35}
    click(2600, 0, .8)
    thump(260, .06, 0, .6)
end)
finish{room=.12}
