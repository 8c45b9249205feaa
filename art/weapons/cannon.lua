-- A fat barrel with golden rings.
thing {}
clay("#4a4f66", { gloss = .6 })
    drum(0, .10, .48, .135, .36, { turn = { 90, 0, 0 }, round = .05 })
    brick(0, -.07, -.03, .055, .14, .065)
    brick(0, .05, 0, .09, .10, .14, { round = .05 })
clay("#ffd23c", { gloss = .8 })
    drum(0, .10, .84, .175, .07, { turn = { 90, 0, 0 } })
    drum(0, .10, .28, .155, .035, { turn = { 90, 0, 0 } })
    drum(0, .10, .55, .15, .03, { turn = { 90, 0, 0 } })
clay "#8a4a26"
    brick(0, -.12, -.04, .065, .09, .075)
    brick(0, -.06, .46, .06, .05, .13, { round = .04 })
clay "#14151f"
    drum(0, .10, .905, .115, .02, { turn = { 90, 0, 0 } })
point("muzzle", 0, .10, .94)
