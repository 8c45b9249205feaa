-- Hello.
fist()
