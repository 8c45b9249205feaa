-- Yes, that one.
bar("E5", 0, .9, .1)
bar("A5", .05, 1, .25)
