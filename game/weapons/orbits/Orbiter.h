#pragma once
#include "game/weapons/bullets/BulletCore.h"

/// A bullet that leads itself about the hero. It is launched at one metre a second, so that its speed factor is its
/// speed.
class Orbiter : public BulletCore {
public:
    static constexpr float LaunchSpeed = 1;

    bool StepsItself() const override { return true; }

protected:
    /// A step to a given place; it strikes whom it meets.
    void FlyTo(const Vec3& place, float passed);
};
