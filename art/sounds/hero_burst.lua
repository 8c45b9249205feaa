-- Now it gets exciting: the pulse goes up.
for i, name in ipairs{"A4", "C5", "E5", "A5"} do
    tone{wave="saw", pitch=note(name), low={1200, 4200}, decay=.2, at=(i - 1) * .045, gain=.45}
end
thump(140, .2, .13, 1)
whoosh(500, 3000, .3, 0, .7)
finish{room=.15}
