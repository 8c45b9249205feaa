#pragma once
#include <array>
#include <memory>

#include "engine/physics/Physics.h"
#include "game/core/DamageSourceData.h"

class BulletCore;
class ITakeDamage;
class Object;
struct WeaponAttributes;

/// One hit, as those see it who make something of it. A blade strikes without a bullet, a touch without a point.
struct BulletHit {
    Object* target = nullptr;  // what was struck, be it a wall
    Hit hit;
    BulletCore* bullet = nullptr;
    const WeaponAttributes* weapon = nullptr;
    int currentWPTier = 0;
    float weaponRange = 0;
    DamageSourceData data;

    /// Whoever can be hurt there; missing at a wall.
    ITakeDamage* Victim() const;
    /// The point of the hit, or else where the bullet, the target or nothing is.
    Vec3 Place() const;
    /// Whether luck is with the weapon, by its chance for this tier.
    bool DrawsChance(const std::array<float, 4> WeaponAttributes::*chance) const;
};

/// What a hit does beyond being one: pierce, bounce, burn, explode. Every bullet has copies of its own, so that they
/// can count.
class IBulletModifier {
public:
    virtual ~IBulletModifier() = default;

    virtual std::unique_ptr<IBulletModifier> Copy() const = 0;
    /// Those that turn the bullet come before those that hurt.
    virtual int Priority() const { return 50; }
    virtual void OnSpawn(BulletCore& /*bullet*/, Object* /*firePoint*/) {}
    virtual void OnHit(BulletHit& hit) = 0;
};

/// A modifier that can be copied: class Burn : public BulletModifier<Burn>.
template <class T>
class BulletModifier : public IBulletModifier {
public:
    std::unique_ptr<IBulletModifier> Copy() const override { return std::make_unique<T>(static_cast<const T&>(*this)); }
};
