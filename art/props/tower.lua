-- Seven metres to climb: whoever runs over its edge flips.
block(2.5, 7, 2.5)
