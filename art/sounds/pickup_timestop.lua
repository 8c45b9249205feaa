-- The clock ticks slower and slower, then the world holds its breath.
for i, at in ipairs{0, .09, .21, .38} do
    noise{band=2700 - i * 350, sharpness=4, decay=.03, at=at, gain=1.4}
    tone{pitch=1200 - i * 180, decay=.05, at=at, gain=.5}
end
tone{pitch={700, 110}, attack=.03, decay=.8, at=.4, gain=.8, vibrato=.3, vibratoRate=4}
tone{pitch={1050, 165}, attack=.05, decay=.7, at=.4, gain=.4}
finish{room=.3, size=.8}
