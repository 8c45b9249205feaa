-- The whole screen: a breath in, then everything at once, and a bright ring that hangs above it.
whoosh(300, 2800, .3, 0, .8)
thump(75, .8, .26, 1.5)
thump(150, .4, .3, .8)
noise{band={3200, 240}, sharpness=.6, at=.26, decay=1.1, gain=2.2, drive=3}
noise{low={1000, 180}, at=.3, attack=.05, decay=1.3, gain=1}
for i, name in ipairs{"C5", "G5", "C6"} do bell(name, .3 + i * .03, .3, 1.3) end
finish{drive=1.4, room=.3, size=.9}
