-- One notch of a number that counts up.
bar("G5", 0, 1, .06)
