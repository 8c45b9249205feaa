-- Thrown by the handful.
shuriken()
