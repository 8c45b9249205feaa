-- One more life: a little bow and a bright answer.
for i, name in ipairs{"E5", "G5", "E6", "C6", "D6", "G6"} do bar(name, (i - 1) * .085, .9, i == 6 and .7 or .25) end
finish{echo=.17, echoes=.25, room=.15}
