-- Jumps from one to the next.
lightning()
