-- One drop of experience: a small wooden note. The game climbs the scale with each one in a row.
tone{pitch={0, 350, .02, 523.25}, decay=.2}
tone{pitch=1046.5, decay=.14, gain=.45}
click(4000, 0, .15)
