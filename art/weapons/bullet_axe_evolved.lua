-- Spins flat, and redder.
axe(true)
thrown(.45)
