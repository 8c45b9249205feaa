-- A clay pot goes up: boom, then crumbs.
takes(4, function()
    thump(vary(95), .32, 0, 1.2)
    noise{band={vary(2000), 300}, sharpness=.7, decay=.32, gain=1.7, drive=2}
    click(2500, 0, .7)
    for i = 1, 4 do pop(vary(380, .3), vary(250, .3), .04, .12 + i * vary(.05, .4), .18) end
end)
finish{drive=1.4, room=.15, size=.4}
