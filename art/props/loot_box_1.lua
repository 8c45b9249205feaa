-- For those who beat somebody special: the good one.
chest { wood = "#3f8f4a", metal = "#d8dfec", jewel = "#7dffb0" }
