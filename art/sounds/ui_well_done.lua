-- Exactly like that.
bar("G5", 0, .9, .1)
bar("B5", .07, .9, .1)
bar("D6", .14, 1, .4)
bell("G6", .15, .3, .5)
