-- One of the crowd, with a saucepan against the rain.
walker { skin = "#9cb45a", shirt = "#7a6088", trousers = "#3f4656" }
clay("#8f97a8", { gloss = .7 })
    drum("head", 0, .50, -.01, .30, .13, { round = .05, turn = { -6, 0, 5 } })
    ring("head", 0, .40, 0, .30, .025, { turn = { -6, 0, 5 } })
    tube("head", { .26, .50, -.1, .035,  .52, .50, -.28, .04 })
