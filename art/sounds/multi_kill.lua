-- Too many to count: a roll that ends in a gleam.
for i = 0, 5 do thump(150 + i * 18, .07, i * .045, .8) end
noise{band={600, 3200}, attack=.24, decay=.25, gain=.9}
for i, name in ipairs{"A4", "E5", "A5", "C6"} do bar(name, .27 + i * .015, .7, .6) end
finish{room=.2, size=.5}
