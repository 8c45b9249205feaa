-- Breathes in and out, and ends what is weak.
guardian(true)
