-- It is heavy, and the fuse already burns.
thump(150, .12, 0, 1)
tone{wave="triangle", pitch={330, 392}, decay=.12, at=.02, gain=.5}
noise{wave="crackle", density=200, band=3000, attack=.03, decay=.45, at=.06, gain=1.2}
noise{band={2600, 3600}, sharpness=1, attack=.05, decay=.4, at=.06, gain=.5}
