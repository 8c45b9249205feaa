-- Flies off in a circle when something bursts.
bullet()
clay("#ffd23a", { glow = 1.1 })
    ball(0, 0, 0, .075, .06, .1)
