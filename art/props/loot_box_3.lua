-- The best one, and it knows.
chest { wood = "#8a2ac8", metal = "#ffc62e", jewel = "#ff7af0", horns = true }
