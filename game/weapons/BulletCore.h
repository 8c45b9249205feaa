#pragma once
#include "engine/scene/Object.h"
#include "game/core/DamageSourceData.h"

struct WeaponAttributes;

/// How a bullet is sent off.
struct BulletLaunch {
    Vec3 direction{Forward};
    float bulletSpeed = 0;
    const WeaponAttributes* weaponAttributes = nullptr;  // its numbers, if it belongs to a weapon
    int currentWPTier = 0;
    float damageMultiplier = 1;
    Vec3 targetPositionForGuidedBullet{0};  // zero: it flies straight
    Ref<Object> firePoint;
    float weaponRange = 0;
    DamageSourceData data;
    float knockbackMultiplier = 1;
};

/// A bullet of any weapon. So far it stays where it is.
class BulletCore : public Component {
public:
    /// Whoever launches it has placed, turned and switched it on.
    void ActivateBullet(const BulletLaunch&) {}
};
