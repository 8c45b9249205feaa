-- Turns enemies to gold.
blaster(true)
