#include "game/core/Helper.h"

#include <array>
#include <cmath>
#include <vector>

#include "engine/cameras/Camera.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/time/Time.h"
#include "game/core/CustomYields.h"
#include "game/core/EffectPoolingManager.h"
#include "game/core/EnemiesAround.h"
#include "game/core/FloatingTextPoolingManager.h"
#include "game/core/HapticController.h"
#include "game/core/ITakeDamage.h"
#include "game/core/ScreenShakeController.h"
#include "game/enemies/EnemyData.h"
#include "game/player/PlayerController.h"
#include "game/player/PlayerVFXAndSpecialEffectController.h"
#include "game/ui/SoundController.h"
#include "game/weapons/bullets/BulletPoolingManager.h"

namespace {
constexpr float ScreenMargin = 0.15f;  // of the view, on each side

constexpr int RingBullets = 8;
constexpr Vec3 RingHeight{0, 1, 0};
constexpr float RingBulletScale = 0.85f, RingBulletSpeed = 50, RingDamageMultiplier = 0.25f;

constexpr int MostExplosionTargets = 10;
constexpr int MostBlastTargets = 500;
constexpr float BlastRadius = 8.5f;
constexpr int BlastBatch = 5;
constexpr float BlastPause = 0.01f;  // seconds of game time between batches
constexpr float BlastKnockBack = 10000;
constexpr float LevelUpDamage = 9999, PropDamage = 999;

struct RingWeapon {
    const WeaponAttributes* data = nullptr;
    int tier = 0;
};
PerScene<RingWeapon> ringWeapon;

void ShowWord(const Vec3& position, const char* word) {
    FloatingTextPoolingManager::SpawnStatusFloatingString(position, word, StringStatusColor::Execute_Color);
}

/// Spreads many deaths, with all that they set off, over several frames.
Routine HurtInBatches(std::vector<Ref<Collider>> targets, float damage) {
    for (size_t i = 0; i < targets.size(); i++) {
        if (i > 0 && i % BlastBatch == 0) co_await CustomYields::Get(BlastPause);
        auto* victim = targets[i] ? targets[i]->Get<ITakeDamage>() : nullptr;
        if (victim) victim->TakeDamage({.damage = damage, .knockBackForce = BlastKnockBack, .isCriticalDMG = true});
    }
}

void Blast(const Vec3& center, float damage) {
    const EnemiesAround<MostBlastTargets> found(center, BlastRadius);
    std::vector<Ref<Collider>> targets(found.begin(), found.end());
    std::erase_if(targets, [](const Ref<Collider>& target) {
        const auto* kind = target->Get<EnemyData>();
        return kind && kind->isBoss;  // he has to be fought
    });
    auto* hero = PlayerController::Instance();
    if (hero && !targets.empty()) hero->StartRoutine(HurtInBatches(std::move(targets), damage));
    SoundController::PlaySoundEffect(GeneralSFXType::MultiKill);
}

/// Keeps the speed that the last ramp led to.
TimeRequest& SpeedAfterRamp() {
    static TimeRequest request;
    return request;
}

Routine RampTime(float from, float to, float duration) {
    TimeRequest speed;
    for (float elapsed = Time::UnscaledDelta(); elapsed < duration; elapsed += Time::UnscaledDelta()) {
        speed.Set(Lerp(from, to, elapsed / duration));
        co_await NextFrame();
    }
    // The same request stays: if all were cleared on the way, it asks for nothing any more.
    speed.Set(to);
    SpeedAfterRamp() = std::move(speed);
}
}  // namespace

bool Helper::IsPositionOnScreen(const Vec3& position) {
    const Camera* camera = Camera::Main();
    if (!camera) camera = Scene::Current()->Find<Camera>();
    if (!camera) return true;
    const Vec3 view = camera->WorldToView(position);
    const auto isWithin = [](float share) { return share > -ScreenMargin && share < 1 + ScreenMargin; };
    return isWithin(view.x) && isWithin(view.y) && view.z >= 0;
}

void Helper::SetUpSMG(const WeaponAttributes* weaponData, int tier) {
    ringWeapon = {weaponData, tier};
}

void Helper::SpawnCircleBullets(const Vec3& spawnPos, int /*quantity*/, bool isFromPlayer) {
    auto* bullets = BulletPoolingManager::Instance();
    for (int i = 0; bullets && i < RingBullets; i++) {
        BulletCore* bullet = bullets->SpawnSubBullet(spawnPos + RingHeight);
        if (!bullet) continue;
        const float angle = 2 * Pi * float(i) / RingBullets;
        const Vec3 direction(std::cos(angle), 0, std::sin(angle));
        bullet->transform.SetRotation(LookRotation(direction));
        bullet->transform.SetLocalScale(RingBulletScale);
        bullet->object.SetActive(true);
        bullet->ActivateBullet({.direction = direction,
                                .bulletSpeed = RingBulletSpeed,
                                .weaponAttributes = ringWeapon.Get().data,
                                .currentWPTier = ringWeapon.Get().tier,
                                .damageMultiplier = RingDamageMultiplier});
    }
    if (!isFromPlayer) return;
    PlayerVFXAndSpecialEffectController::PlayCircleBulletSpawnEffect();
    SoundController::PlayWeaponShootSFX(ProjectileType::Pistol);
}

void Helper::TriggerExplosion(const Vec3& explodePos, float radius, float DMG) {
    if (IsPositionOnScreen(explodePos)) {
        ShowWord(explodePos, "EXPLODE");
        EffectPoolingManager::Show(EffectPool::playerExplosion_Effect_Pool, explodePos);
    }
    for (Collider* collider : EnemiesAround<MostExplosionTargets>(explodePos, radius)) {
        auto* victim = collider->Get<ITakeDamage>();
        if (victim) victim->TakeDamage({.damage = DMG});
    }
}

void Helper::ActiveExplosionWhenLevelUp() {
    if (const auto* hero = PlayerController::Instance()) Blast(hero->transform.Position(), LevelUpDamage);
}

void Helper::ActiveExplosionForInteractableObject(const Vec3& explosionPos) {
    Blast(explosionPos, PropDamage);
}

void Helper::ExplodeWhenPlayerRevive(const Vec3& explosionPos, float radius, float damage) {
    if (IsPositionOnScreen(explosionPos)) {
        EffectPoolingManager::Show(EffectPool::superBomb_Effect_Pool, explosionPos + smallOffSet);
        ScreenShakeController::ActiveScreenShake(ScreenShakeType::freezeFrame);
        SoundController::PlaySoundEffect(GeneralSFXType::SuperBomb);
        HapticController::PlayHaptic(HapticIntensity::Medium);
        ShowWord(explosionPos, "REVIVE!");
    }
    for (Collider* collider : EnemiesAround<MostBlastTargets>(explosionPos, radius)) {
        const auto* kind = collider->Get<EnemyData>();
        if (kind && (kind->isBoss || kind->isElite)) continue;
        auto* victim = collider->Get<ITakeDamage>();
        if (victim) victim->TakeDamage({.damage = damage});
    }
}

void Helper::LerpTimeScale(Component& runner, float from, float to, float duration) {
    SpeedAfterRamp().Release();
    runner.StartRoutine(RampTime(from, to, duration));
}
