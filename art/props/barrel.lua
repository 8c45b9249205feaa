-- Stands in the way.
thing { cell = .035 }
clay "#4f8a8c"
    drum(0, .46, 0, .32, .46, { round = .06 })
clay "#d9d2c0"
    ring(0, .26, 0, .325, .03)
    ring(0, .66, 0, .325, .03)
clay "#34525a"
    drum(0, .93, 0, .25, .03)
    drum(.12, .97, .08, .05, .02)
