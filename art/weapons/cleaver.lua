-- The exploding butcher's tool.
thing {}
clay("#dfe6f0", { gloss = .9 })
    brick(0, .10, .42, .025, .17, .24, { round = .02 })
    drum(0, .20, .58, .03, .06, { turn = { 0, 0, 90 }, cut = true })
clay "#6b3a24"
    tube({ 0, 0, -.12, .05, 0, 0, .18, .045 })
clay "#b3202a"
    brick(0, -.02, .46, .03, .06, .18, { round = .02 })
