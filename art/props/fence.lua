-- Four metres of garden fence.
fence()
