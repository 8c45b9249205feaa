-- Lock, hinge, and the light from inside.
click(1800, 0, 1)
thump(210, .07, 0, .8)
tone{wave="saw", pitch={0, 140, .14, 230, .24, 190}, band=900, sharpness=2, attack=.03, decay=.24, at=.05, wander=3, gain=.7}
for i, name in ipairs{"G4", "C5", "E5", "G5"} do bell(name, .2 + i * .055, .4, .6) end
finish{room=.2, size=.4}
