-- Spins flat around its middle.
axe()
thrown(.45)
