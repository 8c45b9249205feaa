#include "game/core/Explosions.h"

#include <algorithm>
#include <vector>

#include "engine/physics/Collider.h"
#include "game/core/CustomYields.h"
#include "game/core/EffectPoolingManager.h"
#include "game/core/EnemiesAround.h"
#include "game/core/FloatingTextPoolingManager.h"
#include "game/core/HapticController.h"
#include "game/core/Helper.h"
#include "game/core/ITakeDamage.h"
#include "game/core/ScreenShakeController.h"
#include "game/enemies/EnemyData.h"
#include "game/player/PlayerController.h"
#include "game/ui/SoundController.h"

namespace {
constexpr int MostExplosionTargets = 10;
constexpr int MostBlastTargets = 500;
constexpr float BlastRadius = 8.5f;
constexpr int BlastBatch = 5;
constexpr float BlastPause = 0.01f;  // seconds of game time between batches
constexpr float BlastKnockBack = 10000;
constexpr float LevelUpDamage = 9999, PropDamage = 999;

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
    std::ranges::sort(
        targets, {}, [&](const Ref<Collider>& target) { return LengthSquared(target->transform.Position() - center); });
    auto* hero = PlayerController::Instance();
    if (hero && !targets.empty()) hero->StartRoutine(HurtInBatches(std::move(targets), damage));
    SoundController::PlaySoundEffect(GeneralSFXType::MultiKill);
}
}  // namespace

void Explosions::TriggerExplosion(const Vec3& explodePos, float radius, float DMG) {
    if (Helper::IsPositionOnScreen(explodePos)) {
        ShowWord(explodePos, "EXPLODE");
        EffectPoolingManager::Show(EffectPool::playerExplosion_Effect_Pool, explodePos);
    }
    for (Collider* collider : EnemiesAround<MostExplosionTargets>(explodePos, radius)) {
        auto* victim = collider->Get<ITakeDamage>();
        if (victim) victim->TakeDamage({.damage = DMG});
    }
}

void Explosions::ActiveExplosionWhenLevelUp() {
    if (const auto* hero = PlayerController::Instance()) Blast(hero->transform.Position(), LevelUpDamage);
}

void Explosions::ActiveExplosionForInteractableObject(const Vec3& explosionPos) {
    Blast(explosionPos, PropDamage);
}

void Explosions::ExplodeWhenPlayerRevive(const Vec3& explosionPos, float radius, float damage) {
    if (Helper::IsPositionOnScreen(explosionPos)) {
        EffectPoolingManager::Show(EffectPool::superBomb_Effect_Pool, explosionPos + Helper::smallOffSet);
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
