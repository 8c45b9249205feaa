#pragma once
#include "game/weapons/guns/Weapon.h"

/// Fires rockets that lift whom they hit, and kicks. Evolved, they rise over the hero, hang there, and surge ahead in
/// three volleys.
class RocketLauncher : public Weapon {
public:
    void Shoot() override;
    void CalculateWeaponAttribute() override;

private:
    void PushHero() const;
    void FireFan(int count);
    void FireVolleys(int count);
    void FireVolley(const Vec3& way, int count) const;
    BulletCore* FireRocket(const Vec3& way, const Vec3& from = Zero) const;
};
