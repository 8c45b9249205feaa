-- A bull that scrapes the ground, then snorts.
takes(2, function()
    for i = 0, 1 do noise{band={600, 1100}, sharpness=1.2, attack=.04, decay=.13, at=i * .17, gain=1.1} end
    voice{pitch={0, 95, .3, 165}, vowels="uoa", throat=.8, wander=1.2, tremolo=.5, tremoloRate=28, at=.26, attack=.06,
          hold=.12, decay=.4, gain=1.1, drive=1}
end)
