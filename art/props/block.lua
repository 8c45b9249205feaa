-- A block to climb.
block(1.6, 1.3, 1.2)
