-- The crack of the near bolt, then the sky's furniture being moved.
takes(3, function()
    noise{wave="crackle", density=420, band=2100, decay=.22, gain=3.2}
    noise{band={3200, 300}, sharpness=.5, decay=.35, gain=2.4, drive=3}
    thump(vary(62), .9, .05, 1.2)
    for i = 1, 5 do
        local at = .25 + i * vary(.42, .25)
        noise{low={vary(420, .3), 110}, attack=.09, decay=vary(.8, .3), at=at, gain=2.2 / i ^ .5}
        thump(vary(75, .2), .5, at + .04, .55 / i ^ .5)
    end
end)
finish{drive=1.2, room=.45, size=.95}
