#pragma once
#include <span>

#include "engine/scene/Object.h"

/// Pushes ground fog aside where it is, and mostly further the faster it goes.
class FogObstacle : public Component {
public:
    float radius = 2;  // metres
    float strength = 1, velocityMultiplier = 1.5f;
    bool affectByVelocity = true;

    FogObstacle() = default;
    explicit FogObstacle(float radius) : radius(radius) {}
    /// All that are switched on, in the order in which they came.
    static std::span<FogObstacle* const> ActiveObstacles();

    const Vec3& LastPosition() const { return lastPosition; }
    float EffectiveStrength() const {
        return affectByVelocity ? strength * (currentVelocity * velocityMultiplier + 1) : strength;
    }
    /// Who looks at its way says how many seconds it took.
    void Measure(float seconds);
    void Remember() { lastPosition = transform.Position(); }

    void OnEnable() override;
    void OnDisable() override;

private:
    Vec3 lastPosition{0};
    float currentVelocity = 0;  // metres a second
};
