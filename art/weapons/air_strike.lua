-- Comes from very far above.
missile("#4a5a78", "#ffc62e", 2.2)
