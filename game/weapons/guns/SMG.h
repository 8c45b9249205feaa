#pragma once
#include "game/weapons/guns/Weapon.h"

/// Rattles off short bursts; evolved, long volleys that zigzag.
class SMG : public Weapon {
public:
    void Shoot() override;
    void PlayShootSound() override {}  // each bullet of a burst sounds by itself
    void CalculateWeaponAttribute() override;

private:
    Routine Burst();
    Routine Volley();
    void FireOne(float spread, float speedJitter, const Vec3& slide);
};
