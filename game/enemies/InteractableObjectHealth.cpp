#include "game/enemies/InteractableObjectHealth.h"

#include <utility>

#include "engine/assets/Model.h"
#include "engine/core/Random.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/time/Time.h"
#include "engine/visuals/ModelRenderer.h"
#include "game/core/EffectPoolingManager.h"
#include "game/core/Explosions.h"
#include "game/core/FloatingTextPoolingManager.h"
#include "game/core/Layers.h"
#include "game/core/ScreenShakeController.h"
#include "game/enemies/looks/FlashHitEffect.h"
#include "game/player/pickups/ItemDropController.h"

namespace {
constexpr Vec3 SpawnOffset{0, 3.5f, 0};  // of texts and the explosion
constexpr uint32_t Firm = Layer::Mask(Layer::Environment, Layer::MutualPlatform);

PerScene<double> nextBlast;  // game time before which no other one goes off
}  // namespace

Object& InteractableObjectHealth::Build(const std::string& model) {
    Object& prop = Object::Create(model);
    prop.SetLayer(Layer::Enemy);
    const Bounds& bounds = prop.Add<ModelRenderer>(model).model->bounds;
    auto& target = prop.Add<BoxCollider>(2.0f * bounds.extents);
    target.SetKind(Collider::Kind::Target);
    target.SetCenter(bounds.center);
    prop.Add<Body>().SetEnabled(false);
    prop.Add<FlashHitEffect>();
    Object& solid = prop.CreateChild("solid");
    solid.tag = Tag::ClimbableObject;
    solid.Add<BoxCollider>(2.0f * bounds.extents).SetCenter(bounds.center);
    prop.Add<InteractableObjectHealth>().solid = solid;
    return prop;
}

void InteractableObjectHealth::OnCreate() {
    body = Get<Body>();
    flash = Get<FlashHitEffect>();
}

void InteractableObjectHealth::OnEnable() {
    constexpr int Least = 100, Most = 750;  // some seconds of fire that was meant for others
    maxHP = currentHP = float(Random::Game().Whole(Least, Most));
    if (!std::exchange(isAlive, true)) {
        transform.SetLocalPosition(stood);
        transform.SetLocalRotation(stoodTurned);
    }
    body->SetEnabled(false);
    body->includedLayers = body->excludedLayers = 0;
    solid->SetLayer(Layer::Environment);
}

void InteractableObjectHealth::OnDisable() {
    for (Ailment* ailment : {&corrosion, &fire}) {
        EffectPoolingManager::End(ailment->particle);
        *ailment = {};
    }
}

void InteractableObjectHealth::TakePoisonDamage(const Blow& blow, const Poison& poison) {
    ApplyDamage(blow.damage, blow.isCriticalDMG);
    Catch(corrosion, EffectPool::poison_Effect_Pool, poison.DPS, poison.slowDuration);
}

void InteractableObjectHealth::TakeBurnDamage(const Blow& blow, const Burn& burn) {
    constexpr float Share = 0.15f;  // of its health that any fire takes in a second: there is petrol in it
    if (blow.damage > 0) ApplyDamage(blow.damage, blow.isCriticalDMG);
    Catch(fire, EffectPool::burn_Effect_Pool, std::max(burn.DPS, maxHP * Share), burn.burnDuration);
}

/// What has caught fire already burns longer.
void InteractableObjectHealth::Catch(Ailment& ailment, EffectPool effect, float DPS, float duration) {
    if (!isAlive || DPS <= 0 || duration <= 0) return;
    const bool isNew = !ailment.IsActive();
    ailment.timer = 0;
    ailment.duration = duration;
    ailment.DPS = DPS;
    if (!isNew) return;
    ailment.particle = EffectPoolingManager::Show(effect, transform.Position() + Up);
    StartRoutine(Suffer(ailment));
}

Routine InteractableObjectHealth::Suffer(Ailment& ailment) {
    constexpr float Tick = 1;
    while (isAlive && ailment.timer < ailment.duration) {
        co_await Seconds(Tick);
        ailment.timer += Tick;
        ApplyDamage(ailment.DPS * Tick, false);
    }
    EffectPoolingManager::End(ailment.particle);
    ailment = {};
}

void InteractableObjectHealth::ApplyDamage(float damage, bool isCriticalDMG) {
    constexpr float WithoutEffect = 9999;  // the shock wave of a new level
    if (!isAlive) return;
    if (damage != WithoutEffect) currentHP -= damage;
    if (currentHP <= 0) return Break();
    const Vec3 above = transform.Position() + SpawnOffset;
    if (isCriticalDMG) {
        FloatingTextPoolingManager::SpawnCriticalFloatingText(above, damage, DamageType::CriticalDMG);
    } else {
        FloatingTextPoolingManager::SpawnFloatingTextAtPosition(above, damage, DamageType::Default);
    }
    hitFeedback.Play();
    flash->Flash();
}

/// In a car park one sees the fire run through: each waits until the last one was seen.
void InteractableObjectHealth::Break() {
    constexpr double Between = 0.3;
    isAlive = false;  // first: its own blast hits it, too
    stood = transform.LocalPosition();
    stoodTurned = transform.LocalRotation();
    const double now = Time::Now();
    const float fuse = float(std::max(nextBlast - now, 0.0));
    nextBlast = std::max<double>(nextBlast, now) + Between;
    if (fuse == 0) return BlowUp();
    flash->StartExplosionFlash(fuse);
    After(fuse, [this] { BlowUp(); });
}

void InteractableObjectHealth::BlowUp() {
    hitFeedback.Restore();
    deathFeedback.Play();
    Drop();
    FlyUp();
    const Vec3 above = transform.Position() + SpawnOffset;
    EffectPoolingManager::Show(EffectPool::carExplosion_Effect_Pool, above);
    ScreenShakeController::ActiveScreenShake(ScreenShakeType::freezeFrame);
    Explosions::ActiveExplosionForInteractableObject(transform.Position());
    FloatingTextPoolingManager::SpawnSpecialStatusEvent(above, "BOOM");
    StartRoutine(BlinkAndVanish());
}

void InteractableObjectHealth::Drop() {
    struct Reward {
        MaterialType type;
        int quantity;
    };
    constexpr Reward Rewards[] = {{MaterialType::Gold, 10}, {MaterialType::Diamond, 3}, {MaterialType::EXP, 6}};
    const Reward& reward = Rewards[Random::Game().Index(std::size(Rewards))];
    ItemDropController::DropItems(reward.type, transform.Position(), reward.quantity);
}

void InteractableObjectHealth::FlyUp() {
    constexpr float Spin = 1800;
    Random& chance = Random::Game();
    solid->SetLayer(Layer::Default);  // nobody climbs it now
    body->excludedLayers = Layer::Mask(Layer::Enemy, Layer::Player, Layer::EnemyProjectile, Layer::PlayerProjectile);
    body->includedLayers = Firm;
    // Whoever bursts on the picture's edge stands in its wall, and would be shot away.
    const Filter edges(Layer::Mask(Layer::ScreenBounds));
    if (Physics::Touches(solid->Get<BoxCollider>()->WorldShape(), edges)) body->excludedLayers |= edges.layers;
    body->SetEnabled(true);
    const float x = chance.Range(100, 200), y = chance.Range(600, 1000), z = chance.Range(100, 200);
    body->AddForce({x, y, z});
    const float pitch = chance.Range(-Spin, Spin), yaw = chance.Range(-Spin, Spin), roll = chance.Range(-Spin, Spin);
    body->AddTorque({pitch, yaw, roll});
}

Routine InteractableObjectHealth::BlinkAndVanish() {
    constexpr float Duration = 1.5f, Interval = 0.15f, Blink = 0.105f;
    constexpr Color Red{1, 0, 0, 1};
    for (float passed = 0; passed < Duration; passed += Interval) {
        flash->Flash(Red, Blink, flash->flashIntensity * (1 - passed / Duration));
        co_await Seconds(Interval);
    }
    object.SetActive(false);
}
