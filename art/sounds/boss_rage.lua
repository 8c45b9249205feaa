-- Now it is angry: a stamp, a higher roar, and metal in its throat.
thump(90, .3, 0, 1.3)
noise{band={1800, 300}, decay=.25, gain=1.2, drive=1}
voice{pitch={0, 120, .2, 235, .8, 205, 1.3, 95}, vowels="oaeao", throat=.8, wander=2.5, tremolo=.55, tremoloRate=35, at=.12,
      attack=.07, hold=.65, decay=.7, drive=3}
tone{wave="saw", pitch={0, 240, .3, 470, 1.1, 190}, band=1500, sharpness=1.2, wander=3, at=.12, attack=.1, hold=.5, decay=.6, gain=.4}
finish{room=.25, size=.7}
