-- Launches them in threes.
launcher(true)
