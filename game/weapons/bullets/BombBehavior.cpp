#include "game/weapons/bullets/BombBehavior.h"

#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/tween/Tween.h"
#include "engine/visuals/ModelRenderer.h"
#include "game/core/EffectPoolingManager.h"
#include "game/core/EnemiesAround.h"
#include "game/core/EventManager.h"
#include "game/core/FloatingTextPoolingManager.h"
#include "game/core/Helper.h"
#include "game/core/ITakeDamage.h"
#include "game/core/ModelNames.h"
#include "game/ui/SoundController.h"

Object& BombBehavior::Build() {
    constexpr float Size = 0.2f, Mass = 3;
    Object& bomb = Object::Create("Bomb");
    bomb.SetLayer(Layer::PlayerProjectile);
    bomb.Add<ModelRenderer>(ModelNames::One("shot", "Bomb"));
    bomb.Add<SphereCollider>(Size);
    bomb.Add<Body>().mass = Mass;
    bomb.Add<BombBehavior>();
    return bomb;
}

void BombBehavior::OnCreate() {
    EventManager::RegisterEvent(EventName::onChapterEndOrRestartRun, {this, &BombBehavior::EndRun});
}

void BombBehavior::OnEnable() {
    constexpr float GrowTime = 0.5f, ArmTime = 0.3f;
    constexpr float Smallest = 0.1f;  // whoever throws it spins it at once: what has no size turns without end
    isArmed = false;
    transform.SetLocalScale(Smallest);
    Tween::Scale(transform, 1, GrowTime).SetEase(Ease::OutBounce);
    After(ArmTime, [this] { isArmed = true; });
}

void BombBehavior::OnDisable() {
    Tween::KillAll(object);
}

void BombBehavior::OnCollisionEnter(const Collision&) {
    if (!isArmed) return;
    isArmed = false;
    SoundController::PlaySoundEffect(GeneralSFXType::Explosion);
    EffectPoolingManager::Show(EffectPool::rocketLauncher_HitEffect_Pool, transform.Position() + Helper::smallOffSet);
    Explode();
    object.SetActive(false);
}

void BombBehavior::Explode() const {
    constexpr float Damage = 50;
    for (const Collider* enemy : EnemiesAround<15>(transform.Position(), radius)) {
        auto* victim = enemy->Get<ITakeDamage>();
        if (!victim) continue;
        FloatingTextPoolingManager::SpawnFloatingTextAtPosition(transform.Position(), Damage, DamageType::FireDMG);
        victim->TakeDamage({.damage = Damage});
    }
}
