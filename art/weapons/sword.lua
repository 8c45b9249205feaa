-- Thrusts ahead all by itself.
sword()
