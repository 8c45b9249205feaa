-- Comes back, then leaves for good.
axe()
