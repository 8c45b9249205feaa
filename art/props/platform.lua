-- High ground with room to fight on.
block(3, 2, 3)
