-- Falls from the sky in the middle of a fight. One hit opens it.
chest { wood = "#805638", metal = "#8d98ac", jewel = "#ffc62e" }
