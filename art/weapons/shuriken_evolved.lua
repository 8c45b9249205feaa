-- Large enough to cut bread.
shuriken(true)
