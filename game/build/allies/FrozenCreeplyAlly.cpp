#include "game/build/allies/FrozenCreeplyAlly.h"

#include "engine/physics/Collider.h"
#include "game/core/EffectPoolingManager.h"
#include "game/core/EnemiesAround.h"
#include "game/core/FloatingTextPoolingManager.h"
#include "game/core/Helper.h"
#include "game/enemies/EnemyCombat.h"
#include "game/enemies/EnemyState.h"
#include "game/enemies/looks/FlashHitEffect.h"
#include "game/ui/SoundController.h"

Object& FrozenCreeplyAlly::Build() {
    Object& creeply = Object::Create("FrozenCreeply");
    auto& ally = creeply.Add<FrozenCreeplyAlly>();
    ally.AddParts(SpawnerType::FrozenCreeply);
    auto& flash = ally.model->Add<FlashHitEffect>();
    flash.explosionFlashColor = Color(1);
    flash.flashIntensity = 3;
    flash.startInterval = 0.15f;
    flash.endInterval = 0.04f;
    return creeply;
}

void FrozenCreeplyAlly::OnEnable() {
    CreeplyAlly::OnEnable();
    SoundController::PlayEnemiesSoundEffect(EnemyAndAllySFXType::Frozen_Creeply_Spawn);
}

void FrozenCreeplyAlly::Warn() {
    model->Get<FlashHitEffect>()->StartExplosionFlash(PreExplodeDuration);
}

void FrozenCreeplyAlly::Explode() {
    SoundController::PlayEnemiesSoundEffect(EnemyAndAllySFXType::Frozen_Creeply_Explode);
    EffectPoolingManager::Show(EffectPool::frozenExplodeEffect, transform.Position());
    for (const Collider* found : EnemiesAround<30>(transform.Position(), explodeRadius)) {
        auto* enemy = found->Get<EnemyCombat>();
        if (!enemy) continue;
        enemy->Freeze(stunDuration);
        if (!found->Get<EnemyState>()->isFrozen) continue;  // nobody freezes a boss
        FloatingTextPoolingManager::SpawnStatusFloatingString(enemy->transform.Position() + Helper::playerSpawnOffSet,
                                                              "Frozen", StringStatusColor::Frozen_Color);
    }
}
