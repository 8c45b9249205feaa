#include "game/build/allies/ExplosionCreeplyAlly.h"

#include "engine/physics/Collider.h"
#include "game/core/EffectPoolingManager.h"
#include "game/core/EnemiesAround.h"
#include "game/enemies/EnemyCombat.h"
#include "game/enemies/MaxHPDamageHelper.h"
#include "game/ui/SoundController.h"

Object& ExplosionCreeplyAlly::Build() {
    Object& creeply = Object::Create("ExplosionCreeply");
    creeply.Add<ExplosionCreeplyAlly>().AddParts(SpawnerType::ExplosionCreeply);
    return creeply;
}

void ExplosionCreeplyAlly::Explode() {
    constexpr float PushDistance = 3, BlastSize = 2.2f;
    const Vec3 place = transform.Position();
    SoundController::PlayEnemiesSoundEffect(EnemyAndAllySFXType::Explosion_Creeply_Explode);
    Object* blast = EffectPoolingManager::Show(EffectPool::rocketLauncher_HitEffect_Pool, place);
    if (blast) blast->transform.SetLocalScale(BlastSize);
    for (const Collider* victim : EnemiesAround<30>(place, explodeRadius)) {
        if (!MaxHPDamageHelper::TryApplyPercentDamage(*victim, damagePercentOfMaxHP)) continue;
        auto* enemy = victim->Get<EnemyCombat>();
        if (!enemy) continue;
        const Vec3 away = Normalize(enemy->transform.Position() - place);
        enemy->ApplyKnockBackForce(
            {.distance = PushDistance, .direction = Normalize(away + Up), .allowVerticalKnockback = true});
    }
}
