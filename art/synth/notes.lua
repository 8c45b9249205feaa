-- Words for pitches and chance, shared by effects and music.

local steps = {C=0, D=2, E=4, F=5, G=7, A=9, B=11}
local moves = {["#"]=1, b=-1, [""]=0}

-- "A4" is 69, "C#5" is 73, "Bb3" is 58: one for each key of a piano.
function key(name)
    local letter, move, octave = name:match("^([A-G])([#b]?)(%d)$")
    if not letter then error("'" .. name .. "' is no note like A4, C#5 or Bb3", 3) end
    return steps[letter] + moves[move] + 12 * octave + 12
end

function hertz(key) return 440 * 2 ^ ((key - 69) / 12) end
function note(name) return hertz(key(name)) end

-- A number somewhat above or below the given one.
function vary(number, share) return number * (1 + (math.random() * 2 - 1) * (share or .1)) end
