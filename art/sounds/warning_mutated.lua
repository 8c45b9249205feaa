-- Something in a jar has grown: bubbles and a bent tone.
tone{wave="triangle", pitch={0, 330, .3, 466, .5, 311, .9, 622}, vibrato=1.4, vibratoRate=9, attack=.05, hold=.4, decay=.5}
tone{wave="saw", pitch={0, 165, .9, 117}, low={600, 1600}, attack=.05, hold=.4, decay=.5, gain=.5, wander=1}
for i = 1, 8 do pop(vary(230, .3), vary(640, .3), .07, i * vary(.09, .3), .45) end
finish{room=.2, size=.5}
