-- A long way down: the voice sinks, the spring unwinds, the helmet rolls.
voice{pitch={0, 420, .1, 460, .9, 130}, vowels="aaou", throat=1.25, attack=.02, hold=.3, decay=.7, vibrato=.7, vibratoRate=7}
tone{pitch={0, 700, .8, 120}, attack=.05, decay=.9, vibrato=1.2, vibratoRate=11, gain=.4}
thump(120, .2, .85, 1.1)
for i, at in ipairs{1.0, 1.12, 1.2, 1.25} do tone{pitch=vary(700, .05), decay=.06, at=at, gain=.4 / i} end
finish{room=.15, size=.3}
