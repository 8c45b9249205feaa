-- Dice in a cup, out they come.
for i = 0, 6 do
    noise{band=vary(1700, .3), sharpness=3, decay=.03, at=i * .035, gain=vary(.9, .3)}
    tone{wave="triangle", pitch=vary(620, .2), decay=.03, at=i * .035, gain=.3}
end
bar("D5", .27, .8, .12)
bar("A5", .32, .9, .25)
