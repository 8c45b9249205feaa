-- Brings a storm of axes.
axe(true)
