-- Spins flat, with twice the points.
shuriken(true)
thrown(.3)
