-- A dome closes: two open fifths glide into place.
tone{pitch={0, 260, .16, 392}, attack=.04, decay=.5}
tone{pitch={0, 390, .16, 587}, attack=.05, decay=.5, gain=.6}
tone{wave="triangle", pitch={0, 780, .16, 1175}, attack=.08, decay=.4, gain=.25, vibrato=.2}
whoosh(600, 2200, .22, 0, .5)
finish{room=.25, size=.4}
