-- Taken in hand: metal into leather.
click(2200, 0, 1)
thump(230, .07, .01, .9)
tone{pitch=1245, fmRatio=2.7, fmDepth={1.3, 0}, decay=.25, at=.02, gain=.35}
bar("A4", .05, .6, .2)
