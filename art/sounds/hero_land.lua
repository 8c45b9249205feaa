-- Both feet.
takes(3, function()
    thump(vary(150), .1)
    noise{band={1300, 500}, decay=.06, gain=.9}
end)
