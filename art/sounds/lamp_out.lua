-- A filament gives up.
takes(3, function()
    bell(vary(1250, .06), 0, .5, .22)
    tone{pitch={vary(420), 90}, decay=.28, gain=.35}
    click(4200, 0, .5)
end)
finish{room=.15}
