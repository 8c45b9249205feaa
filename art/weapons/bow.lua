-- Shoots to all sides.
crossbow()
