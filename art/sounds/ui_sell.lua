-- It goes, coins come.
bar("A4", 0, .7, .1)
for i = 1, 5 do tone{pitch=vary(2050, .15), fmRatio=1.41, fmDepth={1, 0}, decay=.12, at=.05 + i * vary(.032, .3), gain=.4} end
bar("E5", .2, .8, .25)
