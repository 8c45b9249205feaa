-- Rattles in bursts.
smg()
