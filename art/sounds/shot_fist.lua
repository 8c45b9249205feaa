-- A boxer's glove on a spring.
takes(4, function()
    whoosh(500, 1700, .1, 0, 1)
    thump(vary(180), .1, .05)
    tone{wave="triangle", pitch={vary(330), 520}, vibrato=2.5, vibratoRate=24, at=.05, decay=.16, gain=.35}
end)
