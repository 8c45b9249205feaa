-- The only saturated blue, with a red scarf and fiery hair.
adventurer { jacket = "#2468e8", scarf = "#ee3a24", cap = "#c04a12", hair = "#ee6c1c", trousers = "#2a3050", boots = "#b5612a" }
