-- Somebody will have to put that out.
bottle("#3f9a4a", "#ff7a10")
