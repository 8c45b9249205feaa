-- A padlock that means it.
click(1300, 0, 1)
thump(240, .06, 0, .9)
click(2300, .07, 1)
tone{wave="triangle", pitch=520, decay=.07, at=.07, gain=.5}
