-- A thin whirr with a glint of steel.
takes(4, function()
    noise{band={vary(1500), 2800}, sharpness=2, attack=.01, decay=.15, tremolo=.7, tremoloRate=42, gain=1.4}
    tone{pitch=vary(1500, .04), fmRatio=1.7, fmDepth={.8, 0}, decay=.12, gain=.25}
end)
