-- A handy gun with an orange back that is seen from above.
thing {}
clay("#39415a", { gloss = .6 })
    brick(0, .06, .22, .085, .11, .33, { round = .04 })
    brick(0, -.08, -.02, .05, .13, .06)
    drum(0, .07, .72, .06, .24, { turn = { 90, 0, 0 } })
    brick(0, .05, -.16, .06, .07, .12)
clay("#ff8a1c", { gloss = .6 })
    brick(0, .17, .18, .055, .035, .26)
    drum(0, .07, .90, .092, .07, { turn = { 90, 0, 0 } })
    drum(0, .07, .60, .085, .03, { turn = { 90, 0, 0 } })
clay("#c9d2e4", { gloss = .8 })
    brick(0, -.10, .26, .05, .16, .07, { turn = { -14, 0, 0 } })
    brick(0, .06, .40, .095, .04, .06)
clay "#14151f"
    drum(0, .07, .965, .05, .02, { turn = { 90, 0, 0 } })
point("muzzle", 0, .07, 1)
