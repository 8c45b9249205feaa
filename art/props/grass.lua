-- Grows between slabs.
thing { cell = .022, dents = 0, triangles = { 600, 200, 56 } }
local function blades(count, thick)
    for i = 1, count do
        local x, z, far, tip = math.cos(i * 2.4), math.sin(i * 2.4), .05 + .012 * i, .17 + .02 * (i % 3)
        tube({ x * far, -.05, z * far, thick,  x * far * 1.5, .10, z * far * 1.5, thick * .9,  x * far * 2.9, tip, z * far * 2.9, .004 }, { melt = .01 })
    end
end
clay("#86a552", { gloss = .1, glow = .06, near = true })   blades(7, .036)
clay("#86a552", { gloss = .1, glow = .06, far = true })    blades(5, .05)
