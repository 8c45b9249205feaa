-- A whole band stands up: ta-ta-ta-taa, taa-ta-taaa.
local tune = {{"G4", 0, .1}, {"G4", .12, .1}, {"G4", .24, .1}, {"C5", .36, .3}, {"F4", .7, .15}, {"G4", .88, .12}, {"C5", 1.04, 1}}
for _, n in ipairs(tune) do
    for k, ratio in ipairs{1, 1.26, 1.5, 2} do
        tone{wave="saw", pitch=note(n[1]) * ratio, low={1000, 3400}, attack=.012, hold=n[3], decay=.22 + n[3] * .5, at=n[2], gain=k == 4 and .45 or .22, vibrato=.1}
    end
    thump(130, .14, n[2], .6)
end
for i, name in ipairs{"C6", "E6", "G6", "C7"} do bell(name, 1.04 + i * .06, .25, .9) end
finish{room=.25, size=.6}
