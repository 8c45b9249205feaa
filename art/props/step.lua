-- A low block to step on.
block(1, .55, 1)
