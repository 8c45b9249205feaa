-- Lies there and swells. Nobody wants to see what comes next.
thing { cell = .03, dents = .6, triangles = { 700, 300, 110 } }
clay("#8a3ad8", { gloss = 1, glow = .25 })
    ball(0, .26, 0, .42, .30, .42)
    ball(.28, .14, .18, .20, .16, .20)
    ball(-.30, .12, -.10, .22, .15, .22)
    ball(.05, .12, -.34, .20, .14, .18)
clay("#c8f52a", { glow = .9, gloss = 1 })                   -- bubbles
    ball(.10, .52, .08, .11)
    ball(-.16, .46, -.06, .08)
    ball(.30, .26, .24, .07)
    ball(-.32, .24, .02, .06)
