-- A card slides onto the table.
whoosh(500, 1900, .16, 0, 1)
thump(250, .06, .12, .8)
bar("D5", .12, .35, .15)
