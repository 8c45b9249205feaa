-- Spits to all sides.
infernocannon(true)
