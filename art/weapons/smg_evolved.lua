-- Doesn't stop rattling.
smg(true)
