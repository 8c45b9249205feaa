-- The butcher before and after he has gone off: his bones and his legs stay the same.

function butcher()
    figure(heavy { leg = .40, torso = .70, hip = .20, shoulder = .48, arm = .60, out = .93, extra = {
        bone("belly", "hips", { 0, .62, 0 }, { 0, .58, .50 }, { loose = { stiffness = 220, damping = 7, wind = 0 } }),
    } }, { clips = { "biped", "heavy", "fuse" } })
    clay "#56496a"                                              -- trousers
        limb("thigh", .17, .15)
        ball("hips", 0, -.08, 0, .38, .18, .34)
    clay "#3a3348"                                              -- boots
        limb("shin", .14, .11)
        ball("foot", 0, -.01, .06, .14, .10, .19)
end
