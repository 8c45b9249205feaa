#pragma once
#include "engine/core/Math.h"

/// The velocity that throws something from one point to another, `arcHeight` above its start or a little above its
/// target, whichever is higher. Gravity is below 0.
Vec3 CalculateLaunchVelocity(const Vec3& start, const Vec3& target, float arcHeight, float gravity);
