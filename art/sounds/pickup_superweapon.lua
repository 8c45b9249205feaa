-- A brass chord that rises out of the ground, with a blow beneath it.
thump(120, .3, .2, 1)
for i, name in ipairs{"C4", "G4", "C5", "E5"} do
    tone{wave="saw", pitch={0, note(name) * .5, .2, note(name)}, low={0, 500, .2, 3600, .8, 900}, attack=.05, hold=.25,
         decay=.6, vibrato=.12, gain=.4}
end
bell("C6", .22, .35, .8)
finish{room=.25, size=.5}
