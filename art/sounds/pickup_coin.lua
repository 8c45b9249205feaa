-- Two bright notes, a fourth apart: everybody knows what this is.
bar("G5", 0, .8, .1)
bar("C6", .055, 1, .35)
tone{pitch=note "C7", fmRatio=1.41, fmDepth={.8, 0}, decay=.2, at=.055, gain=.2}
