-- Words for music: instruments, and sections in which they play patterns.
settings, instruments, beats = {}, {}, 0

local byName, bars = {}, 0   -- bars of the section that is being written
local voicing

function song(given)
    settings = given
    settings.where, settings.bar = here(), given.bar or 4
    settings.swing, settings.swingStep = given.swing or 0, given.swingStep or .25   -- every other step comes late
end

-- Its layers stand in the table without names; gain, pan, room, echo and duck set its place in the mix.
function instrument(name, given)
    given.where, given.notes = here(), {}
    for _, layer in ipairs(given) do layer.where = given.where end
    byName[name], instruments[#instruments + 1] = given, given
end

-- Everything played inside begins at the section's first beat.
function section(length, play)
    bars = length
    play()
    beats = beats + length * settings.bar
end

local function put(name, beat, hz, length, loud)
    local player = byName[name] or error("no instrument is called '" .. name .. "'", 3)
    if beat / settings.swingStep % 2 == 1 then beat = beat + settings.swing * settings.swingStep end
    for _, number in ipairs{beats + beat, hz, length, vary(loud, .07)} do
        player.notes[#player.notes + 1] = number
    end
end

-- "x---o---": loud, soft and silent steps of a sixteenth, over and over until the section ends.
function drums(name, pattern, loud)
    pattern = pattern:gsub("%s", "")
    for i = 0, bars * settings.bar * 4 - 1 do
        local at = i % #pattern + 1
        local hit = pattern:sub(at, at)
        if hit ~= "-" then put(name, i / 4, 1, 0, (loud or 1) * (hit == "x" and 1 or .45)) end
    end
end

-- "A4 . C5 - | ...": steps of an eighth (or options.step beats); a dot holds the note on, a dash is silent.
function melody(name, text, options)
    options = options or {}
    local step, beat, held = options.step or .5, 0, nil
    local function let()
        if held then
            local accent = held.beat % 2 == 0 and 1.08 or held.beat % 1 == 0 and 1 or .86
            put(name, held.beat, hertz(held.key), (beat - held.beat) * (options.gate or .92), (options.loud or 1) * accent)
        end
        held = nil
    end
    for word in text:gmatch("%S+") do
        if word == "|" then
            if beat % settings.bar ~= 0 then error("a bar has the wrong length before beat " .. beat, 2) end
        else
            if word ~= "." then
                let()
                if word ~= "-" then held = {beat = beat, key = key(word) + (options.up or 0)} end
            end
            beat = beat + step
        end
    end
    let()
    if beat ~= bars * settings.bar then error("the melody lasts " .. beat .. " beats, not " .. bars * settings.bar, 2) end
end

local shapes = {[""]={0,4,7}, m={0,3,7}, ["7"]={0,4,7,10}, m7={0,3,7,10}, maj7={0,4,7,11}, sus4={0,5,7}, sus2={0,2,7},
                dim={0,3,6}, add9={0,4,7,14}, ["6"]={0,4,7,9}, m6={0,3,7,9}, ["5"]={0,7,12}}

-- "Am" as the keys of its notes, the root between C2 and B2.
local function chord(name)
    local root, kind = name:match("^([A-G][#b]?)(.*)$")
    if not root or not shapes[kind] then error("'" .. name .. "' is no chord like Am, F or G7", 3) end
    local keys = {}
    for i, step in ipairs(shapes[kind]) do keys[i] = key(root .. "2") + step end
    return keys
end

-- "Am F | C G": calls play(keys, beat, length) for each; those of one bar share it evenly.
local function eachChord(text, play)
    local bar = 0
    for group in (text .. "|"):gmatch("([^|]*)|") do
        local names = {}
        for name in group:gmatch("%S+") do names[#names + 1] = name end
        local length = settings.bar / #names
        for i, name in ipairs(names) do play(chord(name), bar * settings.bar + (i - 1) * length, length) end
        bar = bar + 1
    end
    if bar ~= bars then error("there are chords for " .. bar .. " bars, not " .. bars, 3) end
end

-- The notes of a chord where the hand already lies: each moves as little as it can.
local function nearest(keys, center)
    local best, least
    for turn = 0, #keys - 1 do
        local notes, sum, way = {}, 0, 0
        for i, k in ipairs(keys) do
            notes[i] = k + (i <= turn and 12 or 0)
            sum = sum + notes[i]
        end
        local lift = math.floor((center - sum / #keys) / 12 + .5) * 12
        for i in ipairs(notes) do notes[i] = notes[i] + lift end
        table.sort(notes)
        for i, k in ipairs(notes) do way = way + math.abs(k - (voicing and voicing[math.min(i, #voicing)] or center)) end
        if not least or way < least then best, least = notes, way end
    end
    return best
end

-- Chords in the rhythm of a pattern as for drums, or held.
function chords(name, text, options)
    options = options or {}
    local center = key(options.around or "E4")
    voicing = nil
    eachChord(text, function(keys, start, length)
        voicing = nearest(keys, center)
        local pattern = (options.rhythm or "x"):gsub("%s", "")
        local step = options.rhythm and .25 or length
        for i = 0, length / step - 1 do
            local at = math.floor((start / step + i) % #pattern) + 1
            local hit = options.rhythm and pattern:sub(at, at) or "x"
            if hit ~= "-" then
                for _, k in ipairs(voicing) do
                    put(name, start + i * step, hertz(k), options.length or step * .96, (options.loud or 1) * (hit == "x" and 1 or .5))
                end
            end
        end
    end)
end

-- The chords' notes one by one: "1--5--8-" plays root, fifth and octave in sixteenths; a dot holds the note on.
function riff(name, text, pattern, options)
    options = options or {}
    pattern = pattern:gsub("%s", "")
    local lift = 12 * (options.octave or 0)
    eachChord(text, function(keys, start, length)
        local places = {["1"]=keys[1], ["3"]=keys[2], ["5"]=keys[3], ["7"]=keys[4] or keys[1] + 12,
                        ["8"]=keys[1] + 12, ["0"]=keys[2] + 12, ["2"]=keys[3] + 12, ["6"]=keys[1] + 24}
        for i = 0, length * 4 - 1 do
            local at = (start * 4 + i) % #pattern + 1
            local k = places[pattern:sub(at, at)]
            if k then
                local steps = 1
                while pattern:sub(at + steps, at + steps) == "." and i + steps < length * 4 do steps = steps + 1 end
                put(name, start + i / 4, hertz(k + lift), steps / 4 * (options.gate or .9), options.loud or 1)
            end
        end
    end)
end
