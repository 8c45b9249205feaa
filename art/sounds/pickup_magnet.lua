-- A horseshoe that hums louder and louder, and snaps.
tone{wave="saw", pitch={110, 440}, low={500, 3000}, attack=.25, decay=.2, tremolo=.6, tremoloRate=22, gain=.8}
tone{pitch={220, 880}, attack=.25, decay=.2, gain=.6}
bar("A5", .3, .9, .4)
click(2600, .3, .8)
finish{room=.15}
