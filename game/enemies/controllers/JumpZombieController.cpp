#include "game/enemies/controllers/JumpZombieController.h"

#include <cmath>

bool JumpZombieController::IsInReach() const {
    constexpr float Highest = 8;
    return std::abs(delta.y) <= Highest && Length(Flat(delta)) <= AttackRange();
}
