-- A horn from the next hill, two drums.
for i, name in ipairs{"A3", "E4", "A4"} do
    tone{wave="saw", pitch={0, note(name) * .94, .08, note(name)}, low={0, 600, .15, 2600, .7, 900}, attack=.05, hold=.3, decay=.5, gain=.5, vibrato=.12}
end
thump(125, .2, 0, 1.2)
thump(125, .2, .17, .9)
finish{room=.25, size=.6}
