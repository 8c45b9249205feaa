#include "game/build/allies/BeeBombBehavior.h"

#include "engine/physics/Collider.h"
#include "engine/tween/Tween.h"
#include "engine/visuals/ParticleSystem.h"
#include "game/core/EffectPoolingManager.h"
#include "game/core/EnemiesAround.h"
#include "game/core/GroundRaycaster.h"
#include "game/core/ModelNames.h"
#include "game/enemies/EnemyCombat.h"
#include "game/enemies/looks/FlashHitEffect.h"
#include "game/ui/SoundController.h"
#include "game/weapons/bullets/BulletPoolingManager.h"

Object& BeeBombBehavior::Build() {
    constexpr float Size = 1.3f;
    Object& bomb = Object::Create("BeeBomb");
    bomb.Add<ModelRenderer>(ModelNames::One("shot", SpawnerType::BeeBomb)).stretch = Vec3(Size);
    auto& flash = bomb.Add<FlashHitEffect>();
    flash.explosionFlashColor = Hex("#ffeb04");
    flash.flashIntensity = 1.5f;
    flash.startInterval = 0.15f;
    flash.endInterval = 0.04f;
    auto& sparks = bomb.Add<ParticleSystem>("bomb_fuse");
    sparks.playsOnEnable = false;
    bomb.Add<BeeBombBehavior>().beforeExplode_VFX = sparks;
    return bomb;
}

void BeeBombBehavior::OnEnable() {
    constexpr float GrowTime = 0.3f;
    transform.SetLocalScale(0);
    Tween::Scale(transform, 1, GrowTime).SetEase(Ease::OutBack);
}

void BeeBombBehavior::OnDisable() {
    Tween::KillAll(object);
}

void BeeBombBehavior::DropBomb() {
    constexpr float Radius = 0.25f, FallTime = 1;
    Vec3 ground;
    GroundRaycaster::TryGetGroundPosition(transform.Position(), ground, 0);
    Tween::MoveY(transform, ground.y + Radius, FallTime).SetEase(Ease::OutBounce);
    StartRoutine(Burn());
}

Routine BeeBombBehavior::Burn() {
    constexpr float Warning = 1;
    co_await Seconds(delayBeforeExplosion - Warning);
    Get<FlashHitEffect>()->StartExplosionFlash(Warning);
    beforeExplode_VFX->Play();
    co_await Seconds(Warning);
    Explode();
    object.SetActive(false);
}

void BeeBombBehavior::Explode() {
    constexpr float DamageToThings = 1;
    const Vec3 place = transform.Position();
    EffectPoolingManager::Show(EffectPool::beeBomb_Explosion_Effect_Pool, place);
    SoundController::PlayEnemiesSoundEffect(EnemyAndAllySFXType::Explosion_Creeply_Explode);
    for (const Collider* found : EnemiesAround<64>(place, explosionRadius)) {
        auto* victim = found->Get<ITakeDamage>();
        auto* enemy = found->Get<EnemyCombat>();
        if (victim) victim->TakeDamage({.damage = enemy ? enemy->GetMaxHP() * maxHPDamagePercentage : DamageToThings});
        if (!enemy) continue;
        const Vec3 away = Normalize(Normalize(enemy->transform.Position() - place) + Up);
        enemy->ApplyKnockBackForce({.distance = knockbackForce, .direction = away, .allowVerticalKnockback = true});
    }
}
