-- Dry little pops that stay pleasant at ten a second.
takes(4, function()
    thump(vary(230), .06)
    noise{band={vary(2600), 1100}, decay=.035, gain=.8}
    click(vary(3300), 0, .5)
end)
