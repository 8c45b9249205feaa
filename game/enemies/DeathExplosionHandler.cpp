#include "game/enemies/DeathExplosionHandler.h"

#include "game/core/EffectPoolingManager.h"
#include "game/enemies/EnemyJobBurstController.h"
#include "game/ui/SoundController.h"

namespace {
constexpr std::string_view Blast = "SelfExplode_Boom";
}

void DeathExplosionHandler::OnAnimationEvent(std::string_view operation, int) {
    hasExploded |= operation == Blast;
}

void DeathExplosionHandler::HandleDeath(float) {
    constexpr float Scale = 1.4f;
    KnockBackSurroundingEnemies();
    if (!hasExploded) object.Tell(&Component::OnAnimationEvent, Blast, 0);
    SoundController::PlaySoundEffect(GeneralSFXType::EnemyExplosiveDeath);
    Object* effect =
        EffectPoolingManager::Show(EffectPool::defaultDeath_Effect_Pool, transform.Position() + offSetExplosion);
    if (effect) effect->transform.SetLocalScale(Scale);
    EffectPoolingManager::Show(EffectPool::fireRunner_ExplosionEffectPool, transform.Position() + offSetExplosion);
    object.SetActive(false);
}

void DeathExplosionHandler::KnockBackSurroundingEnemies() const {
    constexpr float Push = 6;
    auto* crowd = EnemyJobBurstController::Instance();
    if (crowd) crowd->ApplyRippleKnockback(transform.Position(), explodeRadius, Push, &object);
}
