-- Drops on stone, tin and puddles: played again before it ends, it goes on.
takes(3, function()
    noise{low=5200, band=2600, sharpness=.35, attack=.9, hold=1, decay=1.3, gain=.9, tremolo=.12, tremoloRate=2.3}
    noise{low=700, attack=.9, hold=1, decay=1.3, gain=.45}
    noise{wave="crackle", density=95, band=3400, attack=.8, hold=1.1, decay=1.2, gain=1.5}
    for i = 1, 7 do pop(vary(620, .5), vary(1150, .5), .045, .3 + i * vary(.32, .3), .07) end
end)
finish{room=.2, size=.5}
