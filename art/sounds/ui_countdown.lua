-- One second less.
tone{wave="triangle", pitch=note "A5", decay=.12}
thump(300, .05, 0, .7)
click(2500, 0, .5)
