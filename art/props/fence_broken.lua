-- Somebody came through.
fence { -3, 0, 1, 2 }
