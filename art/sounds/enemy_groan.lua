-- Zombies who would rather be asleep.
takes(8, function(take)
    local vowels = ({"uoa", "wou", "aou", "uwu", "oau", "oeo", "wao", "uau"})[take]
    local hz = vary(105, .3)
    voice{pitch={0, hz, .2, hz * 1.3, .8, hz * .75}, vowels=vowels, throat=vary(.95, .2), wander=1.5, tremolo=.35,
          tremoloRate=vary(24), attack=.09, hold=.2, decay=.6}
    noise{band=900, attack=.1, decay=.6, gain=.12}
end)
