-- Pew: a round tone that falls two octaves and wobbles on the way. Heard five times a second, so nothing in it bites.
takes(3, function()
    tone{wave="square", width=.3, pitch={vary(1050, .06), 230}, low={2600, 900}, decay=.17, gain=.55}
    tone{pitch={vary(1040, .06), 220}, fmRatio=1.5, fmDepth={1.2, 0}, decay=.2}
    thump(170, .09, 0, .6)
end)
finish{echo=.07, echoes=.2}
