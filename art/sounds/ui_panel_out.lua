-- And off again.
whoosh(1800, 450, .15, 0, 1)
bar("D4", 0, .3, .1)
