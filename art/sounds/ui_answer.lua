-- A choice with two sides: two notes at once.
bar("D5", 0, 1, .22)
bar("A5", .02, .7, .22)
thump(230, .05, 0, .5)
