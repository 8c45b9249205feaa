-- The way back is a step down.
bar("G5", 0, .9, .09)
bar("D5", .05, 1, .16)
