-- Clay that goes pop. Each take has a joke of its own, all are short.
takes(8, function(take)
    thump(vary(190), .06, 0, .7)
    noise{band={1600, 600}, decay=.05, gain=.6}
    if take == 1 then pop(240, 980, .09, .02, 1)
    elseif take == 2 then pop(760, 210, .1, .02, 1)
    elseif take == 3 then voice{pitch={520, 300}, vowels="ei", throat=1.5, decay=.16, at=.02}
    elseif take == 4 then for i = 0, 2 do pop(300 + i * 130, 620 + i * 160, .05, .02 + i * .045, .8) end
    elseif take == 5 then tone{wave="triangle", pitch=310, vibrato=4, vibratoRate=21, decay=.28, at=.02}
    elseif take == 6 then voice{pitch={210, 130}, vowels="au", throat=1.1, decay=.22, at=.02, wander=1}
    elseif take == 7 then
        tone{wave="saw", pitch={150, 88}, band=700, sharpness=1.5, tremolo=.7, tremoloRate=38, attack=.01, decay=.24, at=.02, gain=1.3}
    else pop(340, 700, .05, .02, .8)  pop(900, 380, .08, .08, .8) end
end)
