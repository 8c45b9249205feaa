-- A big drum, and everybody claps.
thump(62, .26, 0, 1.1)
noise{wave="white", band=1700, sharpness=1.3, decay=.03, gain=.5}
noise{wave="white", band=1700, sharpness=1.3, decay=.11, at=.014, gain=.5}
finish{room=.22, size=.5}
