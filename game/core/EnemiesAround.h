#pragma once
#include <array>

#include "engine/physics/Physics.h"
#include "game/core/Helper.h"

/// The colliders of enemies that touch a ball: `for (const Collider* enemy : EnemiesAround<30>(center, 5))`. All are
/// found before the first is hurt, whose death may set off the next explosion.
template <int Most>
class EnemiesAround {
public:
    EnemiesAround(const Vec3& center, float radius)
        : count(Physics::OverlapSphere(center, radius, found, Helper::enemyLayers)) {}

    auto begin() const { return found.begin(); }
    auto end() const { return found.begin() + count; }

private:
    std::array<Collider*, size_t(Most)> found;
    int count;
};
