-- Slow balls of light, and many of them.
blaster()
