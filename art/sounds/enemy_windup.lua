-- Something heavy is about to come down: a tone that climbs and trembles.
tone{wave="triangle", pitch={330, 760}, attack=.06, hold=.2, decay=.16, tremolo=.5, tremoloRate=17}
tone{wave="saw", pitch={165, 380}, low={900, 2600}, attack=.06, hold=.2, decay=.16, gain=.4}
