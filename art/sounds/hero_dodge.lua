-- Not there any more.
takes(3, function()
    noise{band={0, 700, .06, vary(3000), .2, 1100}, sharpness=1.6, attack=.03, decay=.18, gain=1.6}
    tone{pitch={vary(700), 320}, decay=.12, gain=.3}
end)
