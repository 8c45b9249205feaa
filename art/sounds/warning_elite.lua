-- Someone important enters: a low brass third that turns sour.
for i, name in ipairs{"A3", "C4", "D#4"} do
    tone{wave="saw", pitch=note(name), low={0, 700, .1, 2800, .9, 600}, attack=.02, hold=.25, decay=.7, at=(i - 1) * .12, gain=.5, vibrato=.15}
end
thump(95, .35, 0, 1.2)
thump(95, .35, .24, 1.2)
finish{room=.25, size=.7}
