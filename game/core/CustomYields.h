#pragma once
#include "engine/time/Routine.h"

/// The waits of the game's routines, by name: game time stands still while the game is paused, real time does not.
namespace CustomYields {
inline Wait Get(float seconds) {
    return Seconds(seconds);
}
inline Wait GetRealtime(float seconds) {
    return RealSeconds(seconds);
}
}  // namespace CustomYields
