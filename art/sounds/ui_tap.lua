-- A finger on wood.
bar("C5", 0, 1, .12)
thump(260, .04, 0, .5)
