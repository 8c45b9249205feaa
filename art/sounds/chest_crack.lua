-- Planks that give way.
takes(4, function()
    thump(vary(160), .12, 0, 1)
    for i = 0, 4 do
        noise{band=vary(1500, .4), sharpness=2.5, decay=vary(.045, .3), at=i * vary(.024, .5), gain=1.3 - i * .2}
        tone{wave="triangle", pitch=vary(420, .35), decay=.04, at=i * vary(.024, .5), gain=.3}
    end
end)
