-- A siren cranked by hand, and many feet.
tone{wave="saw", pitch={0, 220, .5, 415, 1, 440, 1.5, 250}, low={700, 2200}, attack=.15, hold=.8, decay=.6, vibrato=.3, gain=.7}
tone{pitch={0, 220, .5, 415, 1, 440, 1.5, 250}, attack=.15, hold=.8, decay=.6, gain=.6}
for i = 0, 9 do thump(vary(120, .1), .1, .1 + i * .13, .6) end
finish{room=.25, size=.7}
