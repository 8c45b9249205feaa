#pragma once
#include <functional>

/// The phone's motor. The game asks here; where nobody offers a motor, nothing shakes.
namespace Vibration {
using Motor = std::function<void(float seconds)>;

void Start(float seconds);
/// Returns the motor that was used before.
Motor SetMotor(Motor motor);
}  // namespace Vibration
