-- Get out of the red: two quick cries.
for i = 0, 1 do
    tone{wave="square", width=.35, pitch={0, 620, .1, 780}, low=2600, attack=.005, hold=.05, decay=.08, at=i * .14, gain=.6}
    tone{pitch={0, 310, .1, 390}, attack=.005, hold=.05, decay=.1, at=i * .14, gain=.7}
end
