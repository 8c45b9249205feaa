-- Four strokes of the wings while the body sways once.
local keys = {}
for stroke = 0, 3 do
    keys[#keys + 1] = { at = stroke / 4, wing = { .80, .62, -.12 }, wingTip = { .80, .62, -.12 } }
    keys[#keys + 1] = { at = (stroke + .5) / 4, wing = { .92, -.38, -.12 }, wingTip = { .92, -.38, -.12 } }
end
keys[1].move, keys[1].body = { 0, 0, 0 }, { 6, 0, -7 }
keys[5].move, keys[5].body = { 0, .25, 0 }, { -2, 0, 7 }

clip("Fly", { length = .48, loops = true, floats = true, speed = 4, keys = keys })
