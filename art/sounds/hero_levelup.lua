-- Four notes everybody waits for, and a roll of wood beneath.
for i, name in ipairs{"C5", "G5", "E5", "C6"} do
    local at = ({0, .1, .2, .3})[i]
    bar(name, at, 1, i == 4 and .8 or .25)
    tone{wave="square", width=.25, pitch=note(name), low=2800, attack=.004, decay=i == 4 and .5 or .14, at=at, gain=.22}
end
for _, name in ipairs{"E5", "G5"} do bar(name, .3, .6, .8) end
finish{echo=.15, echoes=.25, room=.2, size=.5}
