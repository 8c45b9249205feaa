-- Circles its owner and dislikes everybody else.
guardian()
