#include "engine/input/Vibration.h"

#include <utility>

namespace {
Vibration::Motor current;
}

void Vibration::Start(float seconds) {
    if (current) current(seconds);
}

Vibration::Motor Vibration::SetMotor(Motor motor) {
    return std::exchange(current, std::move(motor));
}
