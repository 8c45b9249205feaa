#pragma once
#include "game/weapons/guns/Weapon.h"

/// Strikes the nearest with bolts that leap on from the first of them. Evolved, each leap calls one more from the sky.
class ChainLightning : public Weapon {
public:
    void Shoot() override;

private:
    /// A spark that does what a bullet does; the bolt is only seen.
    void SendSpark(const Vec3& from, const Vec3& way, float speedFactor) const;
    Routine Leap(Vec3 center);
};
