-- Words for effects: layers that sound together, and what happens to their mix.
layers, mix, takeCount = {}, {}, 1

local take = 1

local function add(layer, wave)
    layer.where, layer.take, layer.wave = here(), take, layer.wave or wave
    layers[#layers + 1] = layer
end

function tone(layer) add(layer, "sine") end
function noise(layer) add(layer, "pink") end
function voice(layer) add(layer, "saw") end   -- give it vowels

-- Several variations of one sound; the game picks one each time.
function takes(count, recipe)
    takeCount = count
    for i = 1, count do take = i  recipe(i) end
end

function finish(settings) settings.where = here()  mix = settings end
