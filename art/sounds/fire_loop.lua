-- A fire that swells and sinks: played again before it ends, it burns on.
noise{band=700, sharpness=.6, attack=.5, hold=1, decay=1.2, gain=.9, tremolo=.3, tremoloRate=5.3}
noise{low=420, attack=.5, hold=1, decay=1.2, gain=.8, tremolo=.4, tremoloRate=3.1}
noise{wave="crackle", density=38, band=1900, attack=.4, hold=1, decay=1.1, gain=2.4}
