-- A warm breath upward: everything is all right again.
for i, name in ipairs{"C5", "E5", "G5", "C6"} do
    tone{pitch=note(name), attack=.03, decay=.4, at=(i - 1) * .06, gain=.7, vibrato=.15}
end
tone{wave="triangle", pitch={262, 523}, attack=.08, decay=.4, gain=.5}
finish{room=.25, size=.4}
