-- Jumps on.
lightning(true)
