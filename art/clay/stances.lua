-- How the hero holds himself; all his clips begin and end here. Quick on his feet, chin up, arms ready for two guns.
ready = with(standing, {
    thigh = { .16, -1, .10 }, shin = { .06, -1, -.14 }, foot = { .25, 0, 1 },
    arm = { .80, -.55, .20 }, forearm = { .50, -.30, .80 }, hand = { .40, -.20, .90 },
    scarf = { 0, -.80, -.60 }, scarfEnd = { 0, -1, -.35 },
})
grounded = with(ready, { stepR = { .10, 0, -.16 }, stepL = { -.10, 0, .14 } })   -- with both feet where they belong
