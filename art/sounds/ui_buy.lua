-- A coin into the tin, and thank you.
for i = 0, 1 do tone{pitch=vary(2300, .1), fmRatio=1.41, fmDepth={1, 0}, decay=.14, at=i * .05, gain=.4} end
noise{band=2600, sharpness=2, decay=.04, gain=.5}
bar("C5", .1, .8, .15)
bar("G5", .16, 1, .35)
