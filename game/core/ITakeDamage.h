#pragma once
#include "game/core/DamageSourceData.h"

/// Everything that can be hurt: enemies, chests, props, totems, the shotgun's shield and the hero.
class ITakeDamage {
public:
    virtual ~ITakeDamage() = default;

    virtual bool IsAlive() const = 0;
    /// As `TakeDamage`; who dies of it bursts into a ring of bullets.
    virtual void TakeDamageAndSpawnBullet(float damage, float knockBackForce, bool isCriticalDMG,
                                          const DamageSourceData& data) = 0;
    virtual void TakeDamage(float damage, float knockBackForce, bool isCriticalDMG, ITakeDamage* sourceDamager,
                            const DamageSourceData& data) = 0;
    virtual void Stun(float stunDuration) = 0;
    /// `damageBase` at once, then `DPS` for each second, while the victim is slower.
    virtual void TakePoisonDamage(float damageBase, float DPS, float slowPercentage, float slowDuration,
                                  float knockBackForce, bool isCriticalDMG, const DamageSourceData& data) = 0;
    virtual void TakeBurnDamage(float damageBase, float DPS, float burnDuration, float knockBackForce,
                                bool isCriticalDMG, const DamageSourceData& data) = 0;
    virtual Vec3 GetWorldPos() const = 0;
    virtual float GetMaxHP() const = 0;
};
