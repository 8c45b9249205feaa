-- Charges up, then goes through everything.
pistol(true)
