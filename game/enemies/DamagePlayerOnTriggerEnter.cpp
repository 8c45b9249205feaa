#include "game/enemies/DamagePlayerOnTriggerEnter.h"

#include "engine/physics/Collider.h"
#include "game/core/EffectPoolingManager.h"
#include "game/core/ITakeDamage.h"
#include "game/core/Layers.h"
#include "game/enemies/EnemyDeath.h"
#include "game/enemies/EnemyState.h"
#include "game/run/StatsCalculator.h"
#include "game/ui/SoundController.h"

namespace {
template <class Shape, class Size>
DamagePlayerOnTriggerEnter& AddShape(Object& enemy, const Vec3& center, const Size& size) {
    Object& box = enemy.CreateChild("contact");
    box.SetLayer(Layer::EnemyProjectile);
    auto& shape = box.Add<Shape>(size);
    shape.SetKind(Collider::Kind::Trigger);
    shape.SetCenter(center);
    shape.excludedLayers = ~Layer::Mask(Layer::Player);  // or it would hit the pavement
    return box.Add<DamagePlayerOnTriggerEnter>();
}
}  // namespace

DamagePlayerOnTriggerEnter& DamagePlayerOnTriggerEnter::AddTo(Object& enemy, const Vec3& center, const Vec3& size) {
    return AddShape<BoxCollider>(enemy, center, size);
}
DamagePlayerOnTriggerEnter& DamagePlayerOnTriggerEnter::AddTo(Object& enemy, const Vec3& center, float radius) {
    return AddShape<SphereCollider>(enemy, center, radius);
}

void DamagePlayerOnTriggerEnter::OnEnable() {
    Get<Collider>()->SetEnabled(true);
    object.FindInParents<EnemyDeath>()->OnDeath.Add({this, &DamagePlayerOnTriggerEnter::HandleDeath});
}

void DamagePlayerOnTriggerEnter::OnDisable() {
    object.FindInParents<EnemyDeath>()->OnDeath.Remove({this, &DamagePlayerOnTriggerEnter::HandleDeath});
}

void DamagePlayerOnTriggerEnter::HandleDeath() {
    Get<Collider>()->SetEnabled(false);
}

void DamagePlayerOnTriggerEnter::OnTriggerEnter(Collider& other) {
    constexpr float Throw = 60;  // some metres, unless a wall is in the way
    const auto& enemy = *object.FindInParents<EnemyState>();
    if (enemy.isHarmless || (enemy.IsHeld() && !canHurtWhileHeld)) return;
    if (auto* victim = other.Get<ITakeDamage>()) {
        victim->TakeDamage({.damage = object.FindInParents<StatsCalculator>()->current_Dmg_ThisWave(),
                            .knockBackForce = canAddForceToPlayerOrEnvironment ? Throw : 0,
                            .from = object.FindInParents<ITakeDamage>()});
    }
    if (!canPlayVFXAndSFXWhenHitOthers) return;
    if (EffectPoolingManager::Show(EffectPool::explosiveDeath_Effect_Pool, transform.Position())) {
        SoundController::PlaySoundEffect(GeneralSFXType::Explosion);
    }
}
