-- A spark that found its way.
bullet()
clay("#ffee4a", { glow = 1.2 })
    tube({ 0, 0, -.34, .01,  .1, 0, -.16, .045,  -.09, 0, -.02, .05,  .08, 0, .12, .045,  0, 0, .36, .008 }, { melt = 0 })
