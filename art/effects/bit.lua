-- A crumb of clay; takes the colour of whoever loses it.
thing { cell = .03 }
clay "#ffffff"
    ball(0, 0, 0, .07, .05, .06)
