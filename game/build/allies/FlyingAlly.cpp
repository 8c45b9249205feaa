#include "game/build/allies/FlyingAlly.h"

#include "engine/core/Random.h"
#include "engine/time/Time.h"
#include "engine/tween/Tween.h"
#include "game/build/allies/HeroTrail.h"
#include "game/enemies/EnemyControllerBase.h"
#include "game/ui/SoundController.h"

void FlyingAlly::OnEnable() {
    constexpr float SwarmRadius = 3.5f;
    Random& chance = Random::Game();
    const auto upTo = [&](float most) { return chance.Range(-most, most); };
    const float x = upTo(SwarmRadius), y = upTo(habits.swarmHeight), z = upTo(SwarmRadius);
    swarmOffset = {x, y, z};
    StartRoutine(Live());
}

void FlyingAlly::OnDisable() {
    Tween::KillAll(object);
}

Routine FlyingAlly::Live() {
    constexpr float GrowTime = 0.3f, RiseTime = 0.5f;
    SoundController::PlayEnemiesSoundEffect(EnemyAndAllySFXType::Frozen_Creeply_Spawn);
    transform.SetLocalScale(0);
    Tween::Scale(transform, 1, GrowTime).SetEase(Ease::OutBack);
    co_await Tween::MoveY(transform, Altitude(), RiseTime);
    StartRoutine(Hunt());
}

Routine FlyingAlly::Hunt() {
    constexpr float FirstScan = 0.5f;
    const EnemyControllerBase* enemy = nullptr;
    for (float untilScan = FirstScan; !enemy;) {
        co_await NextFrame();
        Follow();
        untilScan -= Time::Delta();
        if (untilScan > 0) continue;
        untilScan = habits.scanPause;
        enemy = FindEnemy();
    }
    StartRoutine(Attack(enemy->transform.Position()));
}

void FlyingAlly::Follow() {
    constexpr float ShareOfSpeed = 0.6f, TurnSpeed = 5;
    const Vec3 place = HeroTrail::Place() + swarmOffset;
    const Vec3 way = Vec3(place.x, Altitude() + swarmOffset.y, place.z) - transform.Position();
    Move(ClampLength(way, ShareOfSpeed * habits.horizontalSpeed * Time::Delta()));
    TurnTowards(way, TurnSpeed);
}

void FlyingAlly::TurnTowards(const Vec3& way, float speed) {
    constexpr float Nothing = 0.001f;
    if (Length(way) < Nothing) return;
    transform.SetRotation(Slerp(transform.Rotation(), LookRotation(way), speed * Time::Delta()));
}
