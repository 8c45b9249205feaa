-- Something in there wants to be found.
takes(3, function()
    for i = 0, 2 do
        local at = i * vary(.085, .2)
        thump(vary(260, .15), .05, at, .5)
        noise{band=vary(1100, .3), sharpness=3, decay=.03, at=at, gain=.6}
    end
end)
