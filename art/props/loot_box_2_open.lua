chest { wood = "#2f5fd0", metal = "#ffc62e", jewel = "#7fe3ff", open = true }
