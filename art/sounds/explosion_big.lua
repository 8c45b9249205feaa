-- Two waves of boom, a long rumble, and a rain of crumbs.
takes(3, function()
    thump(vary(80), .5, 0, 1.3)
    thump(vary(130), .3, .05, .7)
    noise{band={2400, 260}, sharpness=.6, decay=.65, gain=2.1, drive=3}
    noise{low={900, 200}, attack=.05, decay=.9, gain=.9}
    click(2200, 0, .8)
    for i = 1, 9 do pop(vary(420, .35), vary(240, .3), .05, .18 + i * vary(.06, .4), .16) end
end)
finish{drive=1.4, room=.25, size=.7}
