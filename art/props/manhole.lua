-- Ground: somebody looked out of it lately.
road()
clay("#7d7686", { gloss = .5, cell = .05 })
    drum(0, -.13, 0, .56, .17)
clay("#3b3846", { gloss = .2, cell = .05 })
    drum(0, -.13, 0, .46, .18)
