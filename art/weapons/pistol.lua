-- Everyone's first friend.
pistol()
