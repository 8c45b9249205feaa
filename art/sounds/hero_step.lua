-- A clay foot on clay ground. Heard all the time, so hardly at all.
takes(6, function()
    thump(vary(190, .12), .045, 0, .8)
    noise{band=vary(900, .2), decay=.03, gain=.7}
end)
