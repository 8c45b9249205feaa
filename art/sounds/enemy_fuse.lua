-- Tick, tick, tick-tick-tick: walk away from this one.
local at = 0
for i = 1, 7 do
    tone{wave="square", width=.3, pitch=720 + i * 70, low=3600, decay=.05, at=at, gain=.6}
    click(3000, at, .4)
    at = at + .16 * .82 ^ i
end
noise{wave="crackle", density=150, band=3200, hold=.3, decay=.3, gain=.5}
