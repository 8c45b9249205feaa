-- A fan of pellets for whoever comes too close.
shotgun()
