-- Hammer, hammer, and it glows.
for i = 0, 1 do
    tone{pitch=1180 + i * 220, fmRatio=1.52, fmDepth={2, 0}, decay=.14, at=i * .12, gain=.6}
    thump(230, .05, i * .12, .8)
end
for i, name in ipairs{"E5", "B5", "E6"} do bar(name, .2 + i * .05, .8, .4) end
finish{room=.15}
