-- One drop of experience: a small wooden note. The game climbs the scale with each one in a row.
tone{pitch={0, 700, .02, 1046.5}, decay=.16}
tone{pitch=2093, decay=.07, gain=.3}
click(4000, 0, .15)
