-- It has been woken, and it is as big as a house.
takes(2, function()
    voice{pitch={0, vary(88), .25, 150, .7, 128, 1.5, 62}, vowels="uoaaou", throat=.72, wander=1.5, tremolo=.5,
          tremoloRate=27, attack=.12, hold=.7, decay=1, drive=2}
    voice{pitch={0, 178, .25, 305, .7, 255, 1.5, 120}, vowels="oaao", throat=.85, wander=2, tremolo=.4, tremoloRate=33,
          attack=.15, hold=.55, decay=.9, gain=.5, drive=1}
    noise{band={700, 1300}, sharpness=.8, attack=.15, hold=.5, decay=.9, gain=.4, tremolo=.5, tremoloRate=27}
end)
finish{room=.3, size=.8}
