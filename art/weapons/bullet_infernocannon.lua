-- Takes its time.
fireball("#ff6a10", "#ffd84a")
