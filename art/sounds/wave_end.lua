-- Quiet again: three notes that sit down.
for i, name in ipairs{"E5", "D5", "C5"} do
    bar(name, (i - 1) * .13, .9, i == 3 and .9 or .3)
    tone{wave="triangle", pitch=note(name) / 2, attack=.01, decay=i == 3 and .7 or .2, at=(i - 1) * .13, gain=.4}
end
for _, name in ipairs{"E4", "G4"} do bar(name, .26, .6, .9) end
finish{room=.25, size=.6}
