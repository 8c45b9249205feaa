-- Knocks over whoever stands behind it, too.
launcher()
