-- The same hero dressed for another film: white and teal, with a yellow scarf.
adventurer { jacket = "#f2efe6", scarf = "#ffc21e", cap = "#a8231f", hair = "#d8342a", trousers = "#1f5f6e", boots = "#3b3f52" }
