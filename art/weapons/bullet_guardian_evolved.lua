-- Circles, with teeth.
guardian(true)
thrown(.34)
