-- A saucepan takes it.
takes(5, function()
    local hz = vary(620, .12)
    for i, ratio in ipairs{1, 1.52, 2.43, 3.61} do tone{pitch=hz * ratio, decay=.22 / i, gain=.7 / i} end
    noise{band=2300, decay=.025, gain=.9}
    thump(230, .05, 0, .6)
end)
