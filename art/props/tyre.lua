-- Lies about, in piles too: .22 high.
thing { cell = .035 }
clay "#35323f"
    ring(0, .11, 0, .27, .11)
