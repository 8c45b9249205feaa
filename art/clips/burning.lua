-- Runs in the hope that somebody has water; both hands tell how much.
local legs = { speed = 4.6, leg = .58, length = .5, down = .26, ahead = .44, lift = .30, bounce = .14 }
local function flailing(sway)
    return {
        { at = 0, hips = { 8, 12, 6 }, chest = { -10, -16, -6 }, head = { -30, 12 * sway, 14 },
          armR = { .80, .55, -.20 }, forearmR = { .95, .30, -.10 }, handR = { .9, -.3, 0 },
          armL = { -.35, .95, .10 }, forearmL = { .05, 1, .10 }, handL = { .4, .9, 0 } },
        { at = .16, hips = { 14, 6, -8 }, chest = { -4, -8, 6 }, head = { -40, 12 * sway, 0 } },
        { at = .36, armR = { .50, .85, .25 }, forearmR = { .30, .95, .40 }, armL = { -.70, .70, -.10 }, forearmL = { -.60, .80, -.20 } },
    }
end
walks(function(pace, sway) return with(legs, { length = legs.length / pace }), {}, flailing(sway) end)

-- The last seconds: it glows, swells, and runs faster. Three rounds of the legs in one.
local keys = {}
for _, half in ipairs { stride(with(legs, { length = .36, down = .3 })), flailing(1) } do
    for _, key in ipairs(half) do
        for round = 0, 2 do keys[#keys + 1] = with(key, { at = (key.at + round) / 3 }) end
    end
end
for i = 0, 6 do keys[#keys + 1] = { at = i / 7, squash = i % 2 == 0 and 1.06 or .90 } end
clip("Attack", { length = 1.08, loops = true, mirrored = true, speed = 5, base = standing, keys = keys,
                 events = { { 0, "SelfExplode_Start" }, { .96, "SelfExplode_Boom" }, { 1, "AttackEnd" } } })
