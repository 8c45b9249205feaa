-- Flies out, spins there, and comes home.
spear()
