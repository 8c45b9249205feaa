-- Spins flat.
shuriken()
thrown(.3)
