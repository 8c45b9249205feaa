-- Somebody was here before.
thing { triangles = { 500, 160, 56 } }
clay "#efe4cc"
    tube({ -.17, .04, 0, .035, .17, .04, 0, .035 })
    ball(-.2, .05, .035, .05)
    ball(-.2, .05, -.035, .05)
    ball(.2, .05, .035, .05)
    ball(.2, .05, -.035, .05)
