-- Circles, and keeps an eye on everyone.
guardian()
thrown(.34)
