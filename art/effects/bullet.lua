-- Any small shot, flying ahead.
thing { cell = .02, dents = 0 }
clay("#ffe27a", { glow = 1.2 })
    tube({ 0, 0, -.16, .03, 0, 0, .10, .06 })
