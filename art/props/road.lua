-- Ground: a street.
road()
