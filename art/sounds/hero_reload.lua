-- Magazine in, slide forward.
click(1500, 0, 1)
thump(260, .04, 0, .7)
noise{band={1200, 2200}, attack=.02, decay=.05, at=.12, gain=.6}
click(2400, .19, 1.1)
thump(320, .04, .19, .7)
