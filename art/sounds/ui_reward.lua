-- Something nice falls out of the sky.
for i, name in ipairs{"G5", "C6", "D6", "E6"} do bell(name, (i - 1) * .06, .6, .5) end
for _, name in ipairs{"C5", "E5", "G5"} do bar(name, .24, .6, .7) end
finish{echo=.13, echoes=.3, room=.2, size=.5}
