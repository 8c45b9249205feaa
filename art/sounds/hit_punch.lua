-- A comic punch: glove, cheek, and the cheek again.
takes(5, function()
    thump(vary(140), .12, 0, 1.2)
    noise{band={1900, 500}, decay=.06, gain=1.2, drive=1}
    pop(vary(420), vary(240), .07, .05, .4)
end)
