-- Ow!
takes(4, function()
    voice{pitch={0, vary(300), .05, 350, .22, 210}, vowels="aou", throat=1.25, attack=.01, decay=.3, gain=1.2, wander=.5}
    thump(190, .07, 0, .8)
end)
