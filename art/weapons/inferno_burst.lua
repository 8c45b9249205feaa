-- Takes its time, and is hotter.
fireball("#2a7cff", "#b8ecff")
