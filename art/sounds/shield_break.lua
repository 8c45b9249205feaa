-- The dome is gone: a glassy drop and a wobble.
tone{pitch={760, 180}, fmRatio=1.41, fmDepth={2, .3}, decay=.38}
noise{band={3400, 900}, decay=.16, gain=1.2}
for i = 1, 7 do tone{pitch=vary(1700, .4), decay=.09, at=i * vary(.025, .5), gain=.2} end
thump(150, .14, 0, .9)
finish{room=.15, size=.3}
