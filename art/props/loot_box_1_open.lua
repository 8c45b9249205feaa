chest { wood = "#3f8f4a", metal = "#d8dfec", jewel = "#7dffb0", open = true }
