#include "game/player/states/LaunchVelocity.h"

#include <algorithm>
#include <cmath>

Vec3 CalculateLaunchVelocity(const Vec3& start, const Vec3& target, float arcHeight, float gravity) {
    constexpr float AboveTarget = 0.5f;
    const Vec3 way = target - start;
    const float height = std::max(arcHeight, way.y + AboveTarget);
    const float rising = std::sqrt(-2 * height / gravity), falling = std::sqrt(2 * (way.y - height) / gravity);
    return Flat(way) / (rising + falling) + Up * std::sqrt(-2 * gravity * height);
}
