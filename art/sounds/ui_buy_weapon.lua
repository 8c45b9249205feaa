-- A bigger purchase: the till, the weight on the counter, the chord.
click(1700, 0, 1)
tone{pitch=1980, fmRatio=1.41, fmDepth={1, 0}, decay=.4, at=.02, gain=.4}
thump(140, .16, .1, 1)
for i, name in ipairs{"C5", "E5", "G5"} do bar(name, .1 + i * .03, .7, .45) end
finish{room=.12}
