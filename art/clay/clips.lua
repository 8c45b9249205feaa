-- The word in which movements are told; each file of clips/ holds those of one skeleton.
clips = {}

-- clip("Run", { length = .8, loops = true, keys = { { at = 0, ... }, { at = .5, ... } } })
--   length    seconds                              loops     begins again where it ends
--   keys      poses at moments from 0 to 1         mirrored  the keys come again half a round later, left and right swapped
--   base      pose it starts from, and of whatever no key moves
--   events    { time 0 to 1, "Operation", number }
--   speed     metres a second it is made for: the wind in hair and scarves
--   floats    isn't put on the ground              rounds    keys and events come so many times in one clip
-- A pose says where limbs point { x, y, z, roll } and how the trunk is turned { nod, twist, tilt } in degrees.
--   move      { x, y, z } off the ground contact, in leg lengths: a jump is move.y
--   spin      turns all of it about the hips       squash    below 1 flat and wide, above 1 tall
--   step      how far a foot has stepped from where it stands at rest, in leg lengths; the leg bends to get there.
--             The ball of the foot stays there while the foot turns. In a clip with steps, `move` tells where the hips
--             are, and the ground only holds what would sink into it. A fourth number lets go: 1 is as the leg points.
--   grip      where a hand is, from the shoulder at rest, in leg lengths; the elbow goes where the arm points
--   ease      how the key is reached: linear, in, out, over, hold; smoothly if nothing is said
function clip(name, told)
    told.where, told.name = here(), name
    for _, key in ipairs(told.keys or {}) do key.where = told.where end
    clips[#clips + 1] = told
end

-- A pose with some of it told anew.
function with(pose, changes)
    local mixed = {}
    for name, value in pairs(pose) do mixed[name] = value end
    for name, value in pairs(changes) do mixed[name] = value end
    return mixed
end
