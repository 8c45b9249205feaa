#include "game/weapons/bullets/DamageRoll.h"

#include <bit>

#include "engine/core/Random.h"
#include "game/core/Explosions.h"
#include "game/core/ITakeDamage.h"
#include "game/enemies/EnemyState.h"
#include "game/player/PlayerStatsManager.h"
#include "game/run/ChapterController.h"
#include "game/weapons/WeaponAttributes.h"
#include "game/weapons/bullets/BulletCore.h"

namespace {
/// Whom enough different weapons have hit takes one critical hit, and the count begins anew.
bool IsDue(const BulletHit& hit, int weapons) {
    auto* state = weapons > 0 && hit.target ? hit.target->FindInParents<EnemyState>() : nullptr;
    if (!state || std::popcount(state->weaponsThatHit) < weapons) return false;
    state->weaponsThatHit = 0;
    return true;
}
}  // namespace

DamageRoll DamageRoll::Of(const BulletHit& hit, float baseFactor) {
    constexpr float WithoutWeapon = 10, Percent = 0.01f;
    constexpr float BonusPerMetre = 0.002f;  // of range, for whoever has learned it
    constexpr float ExplosionRadius = 2;
    const auto* stats = PlayerStatsManager::Instance();
    const auto stat = [stats](StatType type) { return stats ? stats->dynamicStatDict[type].currentValue : 0; };
    const size_t tier = size_t(hit.currentWPTier);
    const WeaponAttributes* weapon = hit.weapon;

    DamageRoll roll;
    roll.isCritical =
        Random::Game().Chance(stat(StatType::CritChance) + (weapon ? weapon->CriticalChance[tier] * Percent : 0));
    if (stats && IsDue(hit, stats->weaponsForCritical)) roll.isCritical = true;
    roll.damage = weapon ? weapon->Damage[tier] + weapon->TierExtraBonusDamage[tier] : WithoutWeapon;
    roll.damage *= baseFactor * ((stats ? stats->damageIncrease_Multiplier : 1) + stat(StatType::Damage));
    if (roll.isCritical) {
        roll.damage *= stat(StatType::CritDamage) + (weapon ? weapon->CriticalMultiplier[tier] : 1);
        const auto* run = ChapterController::Instance();
        if (stats && run && run->isBossWave) roll.damage *= stats->criticalDamageIncreasePercentage_BossFightOnly;
    }
    if (stats && stats->activeGainBonusDamageBaseOnAttackRange) roll.damage *= 1 + hit.weaponRange * BonusPerMetre;
    roll.knockBack = weapon ? weapon->KnockBack[tier] : 0;
    if (roll.isCritical && stats && stats->canExplodeWhenCriticalHit) {
        Explosions::TriggerExplosion(hit.Place(), ExplosionRadius, roll.damage);
    }
    return roll;
}

void DamageRoll::Deal(const BulletHit& hit, ITakeDamage& victim) const {
    DamageSourceData data = hit.data;
    if (!hit.bullet) {
        victim.TakeDamage({.damage = damage, .knockBackForce = knockBack, .isCriticalDMG = isCritical, .data = data});
        return;
    }
    data.attackDir = hit.bullet->direction;
    hit.bullet->TryDealDamage(victim, damage, knockBack, isCritical, data);
}
