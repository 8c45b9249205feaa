#pragma once
#include "game/core/DamageSourceData.h"

class ITakeDamage;

/// One hit: TakeDamage({.damage = 40, .knockBackForce = 10, .from = this}).
struct Blow {
    static constexpr float Deadly = 99999;  // damage that leaves nobody alive

    float damage = 0;
    float knockBackForce = 0;
    bool isCriticalDMG = false;
    ITakeDamage* from = nullptr;  // who pushes the victim away, and whom a deflected hit hurts
    DamageSourceData data{.weaponType = ProjectileType::None};
};

/// What poison does after the blow that brought it.
struct Poison {
    float DPS = 0;  // damage per second
    float slowPercentage = 0;
    float slowDuration = 0;
};

/// What fire does after the blow that brought it.
struct Burn {
    float DPS = 0;
    float burnDuration = 0;
};

/// Everything that can be hurt: enemies, chests, props, totems, the shotgun's shield and the hero. Whatever a victim
/// doesn't mention does nothing to it.
class ITakeDamage {
public:
    virtual ~ITakeDamage() = default;

    virtual bool IsAlive() const = 0;
    /// As `TakeDamage`; who dies of it bursts into a ring of bullets.
    virtual void TakeDamageAndSpawnBullet(const Blow&) {}
    virtual void TakeDamage(const Blow&) {}
    virtual void Stun(float /*stunDuration*/) {}
    virtual void TakePoisonDamage(const Blow&, const Poison&) {}
    virtual void TakeBurnDamage(const Blow&, const Burn&) {}
    virtual Vec3 GetWorldPos() const = 0;
    virtual float GetMaxHP() const { return 0; }
};
