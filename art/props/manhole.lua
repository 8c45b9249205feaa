-- Ground: somebody looked out of it lately.
road()
clay("#7d7686", { gloss = .5, cell = .05 })
    drum(0, -.06, 0, .56, .1)
clay("#3b3846", { gloss = .6, cell = .05 })
    drum(0, -.05, 0, .46, .1)
