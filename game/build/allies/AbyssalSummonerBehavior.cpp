#include "game/build/allies/AbyssalSummonerBehavior.h"

#include "engine/animation/Animator.h"
#include "engine/core/Random.h"
#include "engine/physics/Collider.h"
#include "engine/time/Time.h"
#include "engine/visuals/ModelRenderer.h"
#include "game/build/allies/HeroTrail.h"
#include "game/core/EffectPoolingManager.h"
#include "game/core/EnemiesAround.h"
#include "game/core/Helper.h"
#include "game/core/ITakeDamage.h"
#include "game/core/ModelNames.h"
#include "game/enemies/EnemyJobBurstController.h"
#include "game/enemies/looks/FlashHitEffect.h"
#include "game/ui/SoundController.h"
#include "game/weapons/bullets/BulletModifiers.h"
#include "game/weapons/bullets/BulletPoolingManager.h"

namespace {
const Filter Obstacles(Layer::Mask(Layer::Environment, Layer::MutualPlatform, Layer::Default), false);
}

Object& AbyssalSummonerBehavior::Build() {
    const std::string& model = ModelNames::One("ally", SpawnerType::AbyssalSummoner);
    Object& flyer = Object::Create("AbyssalSummoner");
    flyer.Add<Animator>(model);
    flyer.Add<ModelRenderer>(model);
    auto& flash = flyer.Add<FlashHitEffect>();
    flash.explosionFlashColor = {0, 1, 1, 1};
    flash.flashIntensity = 3;
    flash.startInterval = flash.endInterval = 0.16f;
    flyer.Add<AbyssalSummonerBehavior>();
    return flyer;
}

void AbyssalSummonerBehavior::OnEnable() {
    FlyingAlly::OnEnable();
    wasMoving = false;
    Show("Idle");
}

float AbyssalSummonerBehavior::Altitude() const {
    return HeroTrail::Place().y + habits.targetAltitude;
}

void AbyssalSummonerBehavior::Show(std::string_view state) {
    constexpr float BlendTime = 0.1f;
    Get<Animator>()->CrossFadeSeconds(state, BlendTime);
}

// --- In the hero's wake ---

/// Slides along what is in the way, or waits.
void AbyssalSummonerBehavior::Move(const Vec3& way) {
    constexpr float Girth = 0.35f, Slowest = 0.6f;
    const auto meets = [&](const Vec3& step) {
        return Physics::SphereCast({transform.Position(), Normalize(step)}, Girth, Length(step), Obstacles);
    };
    Vec3 step = way;
    if (const Hit wall = meets(way)) {
        step = Normalize(ProjectOnPlane(way, wall.normal)) * Length(way);
        if (meets(step)) step = Zero;
    }
    transform.Translate(step);
    const bool isMoving = Length(step) > Slowest * Time::Delta();
    if (isMoving != wasMoving) Show(isMoving ? "Run" : "Idle");
    wasMoving = isMoving;
}

EnemyControllerBase* AbyssalSummonerBehavior::FindEnemy() const {
    constexpr int MostLooks = 64;
    EnemyControllerBase* nearest = nullptr;
    float distance = Sight;
    int looks = 0;
    auto* crowd = EnemyJobBurstController::Instance();
    if (!crowd) return nullptr;
    crowd->ForEachNear(transform.Position(), Sight, [&](EnemyControllerBase& enemy, ITakeDamage&) {
        const float away = Distance(enemy.transform.Position(), transform.Position());
        if (away >= distance || looks++ >= MostLooks || !CanSee(enemy)) return;
        nearest = &enemy;
        distance = away;
    });
    return nearest;
}

/// Whom the player doesn't see it leaves alone, too.
bool AbyssalSummonerBehavior::CanSee(const EnemyControllerBase& enemy) const {
    if (!Helper::IsPositionOnScreen(enemy.transform.Position())) return false;
    const Vec3 way = enemy.transform.Position() + Helper::spawnPosOffSet - transform.Position();
    return !Physics::Raycast({transform.Position(), Normalize(way)}, Length(way), Obstacles);
}

// --- At the enemy ---

Routine AbyssalSummonerBehavior::Attack(Vec3 enemy) {
    constexpr float Miss = 1.5f, Height = 0.3f;
    const Vec2 beside = Random::Game().InsideCircle(Miss);
    const Vec3 goal = enemy + Vec3(beside.x, Height, beside.y);
    Show("Run");
    while (Dive(goal)) co_await NextFrame();
    // The hero may have run on meanwhile: where he doesn't see it, it would burst for nothing.
    Helper::IsPositionOnScreen(transform.Position()) ? LightFuse() : void(StartRoutine(Hunt()));
}

/// False once it is there, or has met something.
bool AbyssalSummonerBehavior::Dive(const Vec3& goal) {
    constexpr float Near = 0.8f, Girth = 0.4f, Recoil = 0.2f, TurnSpeed = 15;
    const Vec3 way = goal - transform.Position();
    if (Length(way) <= Near) return false;
    const Vec3 direction = Normalize(way);
    const float step = habits.horizontalSpeed * Time::Delta();
    if (const Hit hit = Physics::SphereCast({transform.Position(), direction}, Girth, step, Obstacles)) {
        transform.SetPosition(hit.point - direction * Recoil);
        return false;
    }
    transform.Translate(ClampLength(way, step));
    TurnTowards(Flat(way), TurnSpeed);
    return true;
}

/// Nothing puts it out again, neither a pause nor the wave's end.
void AbyssalSummonerBehavior::LightFuse() {
    constexpr float FuseTime = 0.35f;
    Show("StartExplode");
    Get<FlashHitEffect>()->StartExplosionFlash(FuseTime);
    Routines::AfterReal(FuseTime, [flyer = Ref<AbyssalSummonerBehavior>(*this)] {
        if (flyer) flyer->Explode();
    });
}

void AbyssalSummonerBehavior::Explode() {
    if (Helper::IsPositionOnScreen(transform.Position())) {
        SoundController::PlayEnemiesSoundEffect(EnemyAndAllySFXType::Frozen_Creeply_Explode);
        EffectPoolingManager::Show(EffectPool::abyssalSelfExplosion_Effect_Pool, transform.Position() + Up);
        HurtNeighbours();
        SendRing();
    }
    object.SetActive(false);
}

void AbyssalSummonerBehavior::HurtNeighbours() const {
    constexpr float Reach = 3;
    for (const Collider* enemy : EnemiesAround<50>(transform.Position(), Reach)) {
        auto* victim = enemy->Get<ITakeDamage>();
        if (victim) victim->TakeDamage({.damage = AbyssalBulletModifier::DamageTo(*victim, enemy->object)});
    }
}

void AbyssalSummonerBehavior::SendRing() const {
    constexpr int Count = 12;
    constexpr float Speed = 30;
    for (int i = 0; i < Count; i++) {
        const Vec3 way = Euler(0, 360.0f * float(i) / Count, 0) * Forward;
        const Vec3 place = transform.Position() + Helper::spawnPosOffSet;
        Object* bullet = BulletPoolingManager::SpawnElementalProjectile(ElementalProjectile::AbyssalBullet, place);
        if (!bullet) continue;
        bullet->transform.SetRotation(LookRotation(way));
        bullet->SetActive(true);
        bullet->Get<BulletCore>()->ActivateBullet({.direction = way, .bulletSpeed = Speed});
    }
}
