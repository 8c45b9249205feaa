-- Pew: a bright tone that falls two octaves and wobbles on the way.
takes(3, function()
    tone{wave="square", width=.3, pitch={vary(1500, .06), 280}, low={3600, 1000}, decay=.17, gain=.55}
    tone{pitch={vary(1480, .06), 260}, fmRatio=1.5, fmDepth={2, 0}, decay=.2}
    thump(170, .09, 0, .6)
end)
finish{echo=.07, echoes=.2}
