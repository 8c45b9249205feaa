#include "game/player/pickups/SuperBombBehavior.h"

#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/tween/Tween.h"
#include "engine/visuals/ModelRenderer.h"
#include "game/core/EffectPoolingManager.h"
#include "game/core/EventManager.h"
#include "game/core/HapticController.h"
#include "game/core/ITakeDamage.h"
#include "game/core/Layers.h"
#include "game/core/ModelNames.h"
#include "game/core/ScreenShakeController.h"
#include "game/enemies/EnemyJobBurstController.h"
#include "game/player/Hero.h"
#include "game/ui/CameraInGameController.h"
#include "game/ui/SoundController.h"
#include "game/weapons/bullets/BulletPoolingManager.h"

Object& SuperBombBehavior::Build() {
    constexpr float Size = 0.45f, Mass = 4.5f;  // heavy enough that the chest throws it no higher than three metres
    Object& bomb = Object::Create("SuperBomb");
    bomb.SetLayer(Layer::PlayerProjectile);  // where pickups lie it would fall through the ground
    bomb.Add<ModelRenderer>(ModelNames::One("item", ElementalProjectile::SuperBomb));
    bomb.Add<SphereCollider>(Size).SetCenter({0, Size, 0});
    bomb.Add<Body>().mass = Mass;
    bomb.Add<SuperBombBehavior>();
    return bomb;
}

void SuperBombBehavior::OnCreate() {
    EventManager::RegisterEvent(EventName::onChapterEndOrRestartRun, {this, &SuperBombBehavior::EndRun});
}

void SuperBombBehavior::OnEnable() {
    constexpr float GrowTime = 0.35f, ArmTime = 0.15f;
    isArmed = false;
    transform.SetLocalScale(0.05f);
    Tween::Scale(transform, 1, GrowTime).SetEase(Ease::InOutSine).SetUnscaled();
    After(ArmTime, [this] {
        isArmed = true;
        Film(IsHeroAloneWithIt());
    });
}

void SuperBombBehavior::OnUpdate() {
    if (isFilmed && !IsHeroAloneWithIt()) Film(false);
}

void SuperBombBehavior::OnDisable() {
    Tween::KillAll(object);
    Film(false);
}

bool SuperBombBehavior::IsHeroAloneWithIt() const {
    constexpr float Near = 3, Safe = 4;
    const Vec3 hero = Hero::Place();
    auto* crowd = EnemyJobBurstController::Instance();
    if (!crowd || Length(Flat(transform.Position() - hero)) > Near) return false;
    bool isAlone = true;
    crowd->ForEachNear(hero, Safe, [&](EnemyControllerBase&, ITakeDamage&) { isAlone = false; });
    return isAlone;
}

void SuperBombBehavior::Film(bool on) {
    if (std::exchange(isFilmed, on) == on) return;
    on ? CameraInGameController::FocusOnSuperBomb(object) : CameraInGameController::ResetSuperBombCamera();
}

void SuperBombBehavior::OnCollisionEnter(const Collision&) {
    if (!std::exchange(isArmed, false)) return;
    EffectPoolingManager::Show(EffectPool::superBomb_Effect_Pool, transform.Position() + Up * 0.15f);
    if (auto* crowd = EnemyJobBurstController::Instance()) crowd->KillAllActiveEnemies(Blow::Deadly);
    ScreenShakeController::ActiveScreenShake(ScreenShakeType::HeavyImpact);
    CameraInGameController::PlayExplosionFovPunch(31, 44, 0.6f);
    SoundController::PlaySoundEffect(GeneralSFXType::SuperBomb);
    HapticController::PlayHaptic(HapticIntensity::Light);
    object.SetActive(false);
}
