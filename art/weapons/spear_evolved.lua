-- Bores through more than armour.
spear(true)
