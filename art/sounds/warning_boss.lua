-- Three steps of a giant, then the brass understands.
for i = 0, 2 do
    thump(85, .32, i * .36, 1.3)
    noise{band={1200, 300}, decay=.16, at=i * .36, gain=.9}
end
for _, name in ipairs{"A2", "A3", "D#4", "A4"} do
    tone{wave="saw", pitch=note(name), low={0, 400, .25, 2800, 1, 500}, attack=.08, hold=.35, decay=.8, at=1.02, gain=.45, vibrato=.2}
end
finish{room=.3, size=.8}
