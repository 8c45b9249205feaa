// The modifiers that turn a bullet or let it fly on.
#include <cmath>

#include "engine/core/Random.h"
#include "game/core/ITakeDamage.h"
#include "game/enemies/EnemyJobBurstController.h"
#include "game/player/PlayerStatsManager.h"
#include "game/weapons/WeaponAttributes.h"
#include "game/weapons/bullets/BulletCore.h"
#include "game/weapons/bullets/BulletModifiers.h"
#include "game/weapons/bullets/DamageRoll.h"

namespace {
int WholePartOf(StatType bonus) {
    const auto* stats = PlayerStatsManager::Instance();
    return stats ? int(stats->dynamicStatDict[bonus].currentValue) : 0;
}
}  // namespace

void BounceBulletBehavior::OnSpawn(BulletCore&, Object*) {
    bounceCount = 0;
    speed = 1;
}

void BounceBulletBehavior::OnHit(BulletHit& hit) {
    constexpr float BonusPerBounce = 0.1f;  // of damage
    if (ITakeDamage* victim = hit.Victim()) {
        if (onlyOffWalls) return;
        DamageRoll::Of(hit, 1 + float(bounceCount) * BonusPerBounce).Deal(hit, *victim);
    }
    BulletCore* bullet = hit.bullet;
    if (!bullet || bullet->TrajectoryModifiedThisHit) return;
    const int allowed = maxBounces + (hit.weapon ? int(hit.weapon->Bounce[size_t(hit.currentWPTier)]) : 0);
    if (bounceCount >= allowed) {
        if (despawnAfterMaxBounces) bullet->MarkForDespawn();
        return;
    }
    bounceCount++;
    bullet->ForgetHits();
    const float turn = Random::Game().Range(-randomAngleRange, randomAngleRange);
    const bool isOnItsWayOut = Dot(bullet->direction, hit.hit.normal) > 0;  // what moves has caught up with it
    const Vec3 way = isOnItsWayOut ? bullet->direction : Reflect(bullet->direction, hit.hit.normal);
    bullet->SetDirection(Euler(0, turn, 0) * Flat(way));
    speed = Clamp(speed + speedIncreasePerBounce, 1, maxSpeedMultiplier);
    bullet->speedFactor = speed;
    bullet->TrajectoryModifiedThisHit = true;
    bullet->Continue();
}

void RicochetBulletBehavior::OnSpawn(BulletCore& bullet, Object*) {
    bounceCount = 0;
    bullet.Track(nullptr);
}

void RicochetBulletBehavior::OnHit(BulletHit& hit) {
    ITakeDamage* victim = hit.Victim();
    if (victim) {
        const float lost = hit.weapon ? hit.weapon->RicochetReduction[size_t(hit.currentWPTier)] : 0.1f;
        (DamageRoll::Of(hit) * std::max(0.0f, 1 - lost * float(bounceCount))).Deal(hit, *victim);
    }
    BulletCore* bullet = hit.bullet;
    if (!bullet || bullet->TrajectoryModifiedThisHit) return;
    if (victim && LeapOn(hit, *victim)) return;
    bullet->Track(nullptr);
    bullet->speedFactor = 1;
    despawnAfterMaxBounces ? bullet->MarkForDespawn() : bullet->Continue();
}

bool RicochetBulletBehavior::LeapOn(BulletHit& hit, ITakeDamage& victim) {
    BulletCore& bullet = *hit.bullet;
    const int allowed =
        WholePartOf(StatType::BonusRicochet) + (hit.weapon ? int(hit.weapon->Ricochet[size_t(hit.currentWPTier)]) : 0);
    auto* crowd = EnemyJobBurstController::Instance();
    if (!crowd || bounceCount >= allowed) return false;
    bullet.RememberHit(victim);
    const Vec3 from = hit.target->transform.Position();
    EnemyControllerBase* next = crowd->GetClosestEnemy(from, lookUpNewTargetRange, bullet.HitEnemies());
    if (!next) return false;
    bounceCount++;
    bullet.Track(next);
    bullet.SetDirection(Flat(next->transform.Position() - bullet.transform.Position()));
    bullet.speedFactor = speedMultiplierOnRicochet;
    bullet.HitConsumed = bullet.TrajectoryModifiedThisHit = true;
    bullet.Continue();
    return true;
}

void PierceBehavior::OnHit(BulletHit& hit) {
    if (!hit.weapon || (hit.bullet && hit.bullet->HitConsumed)) return;
    const size_t tier = size_t(hit.currentWPTier);
    if (ITakeDamage* victim = hit.Victim()) {
        const float lost = hit.weapon->PiercingReduction[tier];
        (DamageRoll::Of(hit) * std::max(0.0f, 1 - lost * float(currentPierce))).Deal(hit, *victim);
    }
    if (!hit.bullet || hit.bullet->TrajectoryModifiedThisHit) return;
    const int allowed = int(hit.weapon->Piercing[tier]) + 1 + pierceCount + WholePartOf(StatType::BonusPierce);
    if (++currentPierce < allowed) {
        hit.bullet->Continue();
    } else {
        hit.bullet->MarkForDespawn(true);
    }
}
