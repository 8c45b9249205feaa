-- String, wood, and a feather's whisper.
takes(3, function()
    tone{wave="triangle", pitch={vary(440, .05), 330}, vibrato=1.2, vibratoRate=38, decay=.17, gain=.8}
    tone{wave="saw", pitch=vary(440, .05), low={4200, 700}, decay=.11, gain=.6}
    noise{band=950, sharpness=3, decay=.04, gain=.9}
    whoosh(1500, 3600, .16, .02, .9)
end)
