-- The ground notices.
takes(2, function()
    thump(vary(95), .26, 0, 1.3)
    noise{band={1900, 320}, sharpness=.7, decay=.24, gain=1.5, drive=1}
    for i = 1, 4 do pop(vary(380, .3), vary(260, .3), .035, .08 + i * vary(.04, .4), .2) end
end)
finish{room=.12, size=.3}
