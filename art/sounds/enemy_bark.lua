-- A dog that has seen better days.
takes(4, function()
    local hz = vary(330, .15)
    voice{pitch={0, hz, .04, hz * 1.5, .14, hz * .8}, vowels="oau", throat=1.1, attack=.008, decay=.18, drive=1.5}
    noise{band=1400, decay=.07, gain=.5}
end)
