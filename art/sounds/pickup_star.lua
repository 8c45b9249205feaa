-- Nothing can hurt you now: a fanfare at a gallop.
for i, name in ipairs{"C5", "E5", "G5", "C6", "E6", "G6"} do
    local at = (i - 1) * .055
    tone{wave="square", width=.3, pitch=note(name), low=3200, decay=.16 + i * .04, at=at, gain=.3}
    bar(name, at, .6, .3)
end
finish{echo=.11, echoes=.3, room=.15}
