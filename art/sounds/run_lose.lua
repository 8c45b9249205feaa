-- A trombone that takes it with humour: wah, wah, wah, waaah.
for i, name in ipairs{"D4", "C#4", "C4", "B3"} do
    local last = i == 4
    voice{pitch={0, note(name) * 1.03, .08, note(name), 1.2, note(name) * (last and .92 or 1)}, vowels="uaou", throat=.95, at=(i - 1) * .3, attack=.04,
          hold=last and .55 or .1, decay=last and .7 or .2, vibrato=last and .6 or .1, vibratoRate=5.5}
end
thump(110, .3, .92, .7)
finish{room=.2, size=.5}
