-- A paw swings, and someone says "hngh".
takes(4, function()
    whoosh(450, vary(1500), .17, 0, 1.2)
    voice{pitch={vary(170, .2), 120}, vowels="ea", throat=.95, wander=1, attack=.02, decay=.2, gain=.8}
end)
