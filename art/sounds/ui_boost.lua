-- The choice is made, and it makes you stronger.
tone{wave="saw", pitch={196, 392}, low={700, 3600}, attack=.06, decay=.3, gain=.5}
for i, name in ipairs{"G4", "D5", "G5", "B5"} do bar(name, .07 + i * .04, .8, .4) end
thump(150, .15, .1, .8)
finish{room=.15}
