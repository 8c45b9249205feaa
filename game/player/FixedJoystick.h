#pragma once
#include "game/player/Joystick.h"

/// A joystick whose ring stays where it is.
class FixedJoystick : public Joystick {};
