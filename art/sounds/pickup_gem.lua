-- Rarer than a coin: three glassy notes upward.
for i, name in ipairs{"E5", "A5", "C6"} do bell(name, (i - 1) * .05, .6 + i * .12, .5) end
finish{echo=.11, echoes=.25, room=.15}
