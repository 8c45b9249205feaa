#pragma once
#include <array>
#include <map>

#include "engine/core/Record.h"
#include "game/core/Enums.h"

/// The numbers of a weapon, or of what an enemy shoots. Lists have a value for each tier.
struct WeaponAttributes {
    template <class T>
    using Tiers = std::array<T, 4>;
    using Count = Within<int, 0, 100>;

    ProjectileType type = ProjectileType::Pistol;
    EnemyProjectileType enemyType = EnemyProjectileType::MageProjectile;  // if it is an enemy's
    int BasePriceMaterial = 18;

    // data/weapons.csv
    Tiers<float> coolDown_CapPerTier = Each(0.1f);   // no bonus makes it fire faster: seconds
    Tiers<float> TierExtraBonusDamage{0, 0, 0, 30};  // on top of `Damage`
    Tiers<float> Damage{25, 40, 55, 100};
    Tiers<float> CoolDown{1, 0.925f, 0.775f, 0.435f};  // seconds between two shots
    Tiers<float> Range = Each(5.25f);
    Tiers<float> CriticalChance = Each(3.0f);      // percent, on top of the hero's
    Tiers<float> CriticalMultiplier = Each(2.2f);  // on top of the hero's
    Tiers<Within<float, 0, 100>> Piercing{1, 1, 1, 1};
    Tiers<float> PiercingReduction{};
    Tiers<float> KnockBack = Each(15.0f);
    Tiers<float> LifeSteal{};
    Tiers<Count> Projectiles{1, 1, 1, 1};  // of a shot
    Tiers<float> Spread{};                 // degrees
    Tiers<float> BulletSpeed = Each(17.0f);
    Tiers<Count> Bounce{};
    Tiers<Count> Ricochet{};
    Tiers<float> RicochetReduction{};
    Tiers<float> ExplosionRadius{};
    Tiers<float> stunChance{}, spawnFirePoolChance{}, burnChance{}, spawnBombChance{};
    Tiers<float> explodeChance = Each(1.0f);
    Tiers<Count> bulletsPerBurst{};  // shots in a row, after a breath, unless it is evolved; 0: one at a time
    float timeBetweenShots = 0.05f;  // of a burst
    float DPS = 5;                   // of its poison and fire
    float WeaponDuration = 5;

    RECORD(coolDown_CapPerTier, TierExtraBonusDamage, Damage, CoolDown, Range, CriticalChance, CriticalMultiplier,
           Piercing, PiercingReduction, KnockBack, LifeSteal, Projectiles, Spread, BulletSpeed, Bounce, Ricochet,
           RicochetReduction, ExplosionRadius, stunChance, spawnFirePoolChance, burnChance, spawnBombChance,
           explodeChance, bulletsPerBurst, timeBetweenShots, DPS, WeaponDuration)

    /// Those of all weapons, as they come with the game. Readers ask the GameDataContainer: there they can change.
    static const std::map<ProjectileType, WeaponAttributes>& Shipped();

private:
    static constexpr Tiers<float> Each(float value) { return {value, value, value, value}; }
};
