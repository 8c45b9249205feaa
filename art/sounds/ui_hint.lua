-- Look here: a friendly question.
bar("D5", 0, .8, .12)
bar("G5", .08, .9, .12)
bar("A5", .16, 1, .3)
