-- Brings its own shield.
shotgun(true)
