-- Looks back at the one who sent it.
missile("#f4f0e6", "#e8402e", 1)
