-- A friendly spirit: a soft hum that opens like a mouth, and one bell.
takes(3, function()
    voice{pitch={vary(260, .03), 390}, vowels="uoa", attack=.03, decay=.3, vibrato=.4, vibratoRate=7}
    bell(vary(1046, .02), .03, .35, .4)
end)
finish{room=.2, size=.4}
