#include "game/weapons/blades/DemonicBlackholeController.h"

#include <array>

#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/time/Time.h"
#include "game/core/EffectPoolingManager.h"
#include "game/core/Helper.h"
#include "game/core/ITakeDamage.h"
#include "game/enemies/EnemyData.h"
#include "game/enemies/EnemyJobBurstController.h"
#include "game/player/PlayerStatsManager.h"
#include "game/weapons/WeaponAttributes.h"
#include "game/weapons/bullets/BulletCore.h"

void DemonicBlackholeController::Open(const Vec3& place, const WeaponAttributes& weapon, int tier) {
    constexpr float TimesAStrike = 3;
    Object* object = EffectPoolingManager::SpawnBlackHoleEffect();
    if (!object) return;
    const auto* stats = PlayerStatsManager::Instance();
    const float factor =
        stats ? stats->dynamicStatDict[StatType::Damage].currentValue + stats->damageIncrease_Multiplier : 1;
    auto& hole = object->GetOrAdd<DemonicBlackholeController>();
    hole.explosionDamage =
        (weapon.Damage[size_t(tier)] + weapon.TierExtraBonusDamage[size_t(tier)]) * factor * TimesAStrike;
    hole.knockback = weapon.KnockBack[size_t(tier)];
    hole.dmgSourceData = {.weaponType = weapon.type};
    object->transform.SetPosition(place);
    object->SetActive(true);
}

void DemonicBlackholeController::OnUpdate() {
    timer += Time::Delta();
    if (timer < pullDuration) return PullEnemies();
    Explode();
    object.SetActive(false);
}

void DemonicBlackholeController::PullEnemies() const {
    constexpr float Eye = 0.5f;  // metres from the middle: nobody goes further
    auto* crowd = EnemyJobBurstController::Instance();
    if (!crowd) return;
    crowd->ForEachNear(transform.Position(), radius, [this](EnemyControllerBase& enemy, ITakeDamage&) {
        const auto* data = enemy.Get<EnemyData>();
        if (!enemy.stats || !data || data->isBoss || data->isElite) return;  // too heavy, or no enemy
        const Vec3 way = Flat(transform.Position() - enemy.transform.Position());
        if (Length(way) > Eye) enemy.transform.Translate(Normalize(way) * pullForce * Time::Delta());
    });
}

void DemonicBlackholeController::Explode() {
    EffectPoolingManager::Show(EffectPool::blackHoleExplosion_Effect_Pool, transform.Position());
    std::array<Collider*, 64> found;
    const int count =
        Physics::OverlapSphere(transform.Position(), explosionRadius, found, Filter(Helper::enemyLayers, false));
    for (const Collider* one : std::span(found).first(size_t(count))) {
        ITakeDamage* victim = DamageableLookup::GetDamageable(*one);
        if (!victim) continue;
        dmgSourceData.attackDir = Normalize(one->transform.Position() - transform.Position());
        victim->TakeDamage({.damage = explosionDamage, .knockBackForce = knockback, .data = dmgSourceData});
    }
}
