#pragma once
#include "engine/scene/Object.h"
#include "game/core/DamageSourceData.h"

struct WeaponAttributes;

/// A black hole: drags ordinary enemies into its middle for a while, then bursts.
class DemonicBlackholeController : public Component {
public:
    float radius = 8, pullForce = 15;  // metres; metres a second
    float pullDuration = 1.5f;
    float explosionDamage = 100, explosionRadius = 6, knockback = 5;
    DamageSourceData dmgSourceData;

    /// With the strength of a weapon.
    static void Open(const Vec3& place, const WeaponAttributes& weapon, int tier);

    void OnEnable() override { timer = 0; }
    void OnUpdate() override;

private:
    float timer = 0;

    void PullEnemies() const;
    void Explode();
};
