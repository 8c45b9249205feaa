-- Too large for one victim.
fireball("#1f62ff", "#6ad0ff", 1.5)
