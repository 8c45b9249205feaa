-- Punches a hole into the world.
fist(true)
