-- Heavier, and full of bombs.
missile("#3a4a58", "#ff8a1c", 1.15)
