-- A pellet that sticks: tup.
takes(6, function()
    thump(vary(240, .15), .05)
    noise{band={vary(2200), 800}, decay=.035, gain=.8}
end)
