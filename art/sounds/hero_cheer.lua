-- Woo-hoo!
takes(2, function()
    voice{pitch={0, vary(330), .14, 420}, vowels="uu", throat=1.2, attack=.02, hold=.08, decay=.12}
    voice{pitch={0, vary(440, .03), .1, 620, .4, 400}, vowels="uou", throat=1.2, at=.2, attack=.02, hold=.15, decay=.4, vibrato=.4}
end)
finish{room=.15}
