-- A seal breaks, the light comes in.
click(1500, 0, 1.1)
thump(190, .1, 0, 1)
for i, name in ipairs{"C5", "E5", "G5", "C6", "E6"} do bell(name, .08 + i * .055, .5, .7) end
finish{echo=.14, echoes=.25, room=.2, size=.5}
