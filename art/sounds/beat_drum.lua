-- Somebody in the crowd hits a barrel, in time.
thump(92, .12, 0, .8)
click(2200, 0, .25)
finish{room=.12, size=.3}
