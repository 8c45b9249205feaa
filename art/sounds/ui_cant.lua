-- No, sorry: two short low notes, not a scolding.
for i = 0, 1 do
    tone{wave="triangle", pitch=note "A4" * (1 - i * .11), decay=.12, at=i * .1, gain=.9}
    tone{wave="square", width=.4, pitch=note "A4" * (1 - i * .11), low=1600, decay=.1, at=i * .1, gain=.4}
end
