-- Leaves a field of blades.
sword(true)
