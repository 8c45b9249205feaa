-- Back on the feet: a rush upward into an open chord.
whoosh(300, 3200, .5, 0, .9)
for i, name in ipairs{"G4", "C5", "E5", "G5", "C6"} do
    tone{pitch={0, note(name) * .5, .38, note(name)}, attack=.2, hold=.25, decay=.8, gain=.45}
    bell(name, .4 + i * .02, .25, .9)
end
thump(130, .3, .4, .9)
finish{room=.25, size=.6}
