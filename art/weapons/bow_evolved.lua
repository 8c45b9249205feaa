-- Calls down a rain of arrows.
crossbow(true)
