#include "game/build/allies/BeeBehavior.h"

#include <algorithm>

#include "engine/animation/Animator.h"
#include "engine/core/Random.h"
#include "engine/tween/Tween.h"
#include "engine/visuals/ModelRenderer.h"
#include "game/build/allies/BeeBombBehavior.h"
#include "game/core/ModelNames.h"
#include "game/enemies/EnemyJobBurstController.h"
#include "game/weapons/bullets/BulletPoolingManager.h"

namespace {
constexpr Vec3 Grip{0, -0.3f, 0};  // where it holds its bomb
}

Object& BeeBehavior::Build() {
    const std::string& model = ModelNames::One("ally", SpawnerType::Bee);
    Object& bee = Object::Create("Bee");
    bee.Add<Animator>(model);
    bee.Add<ModelRenderer>(model);
    bee.Add<BeeBehavior>();
    return bee;
}

void BeeBehavior::OnEnable() {
    constexpr float TimeToBomb = 0.3f;
    FlyingAlly::OnEnable();
    After(TimeToBomb, [this] { SpawnBomb(); });
}

void BeeBehavior::OnLateUpdate() {
    if (currentBomb) currentBomb->transform.SetPose(transform.Position() + Grip, transform.Rotation());
}

void BeeBehavior::OnDisable() {
    FlyingAlly::OnDisable();
    if (currentBomb) currentBomb->object.SetActive(false);  // or it would never come back to its pool
    currentBomb = nullptr;
}

EnemyControllerBase* BeeBehavior::FindEnemy() const {
    auto* crowd = EnemyJobBurstController::Instance();
    return crowd ? crowd->GetClosestEnemy(transform.Position(), Sight) : nullptr;
}

Routine BeeBehavior::Attack(Vec3 enemy) {
    constexpr float Miss = 1.5f, TurnTime = 0.2f, ShortestFlight = 0.2f, TimeToDrop = 0.1f;
    const Vec2 beside = Random::Game().InsideCircle(Miss);
    const Vec3 goal(enemy.x + beside.x, Altitude(), enemy.z + beside.y);
    const Vec3 way = Flat(goal - transform.Position());
    if (Normalize(way) != Zero) co_await Tween::Turn(transform, LookRotation(way), TurnTime);
    const float flight = std::max(ShortestFlight, Distance(goal, transform.Position()) / habits.horizontalSpeed);
    co_await Tween::Move(transform, goal, flight).SetEase(Ease::InOutSine);
    co_await Seconds(TimeToDrop);
    DropBomb();
    StartRoutine(Escape(Flat(transform.Forward())));
}

void BeeBehavior::SpawnBomb() {
    Object* bomb = BulletPoolingManager::SpawnSpawner(SpawnerType::BeeBomb, transform.Position() + Grip);
    if (!bomb) return;
    bomb->SetActive(true);
    currentBomb = bomb->Get<BeeBombBehavior>();
}

void BeeBehavior::DropBomb() {
    if (currentBomb) currentBomb->DropBomb();
    currentBomb = nullptr;
}

/// Away and up, and smaller and smaller.
Routine BeeBehavior::Escape(Vec3 way) {
    constexpr float Climb = 0.75f, Length = 22, FlightTime = 2.2f, TurnTime = 0.3f;
    constexpr float TimeToShrink = 1.8f, ShrinkTime = 0.35f;
    const Vec3 away = Normalize(Normalize(way) + Up * Climb);
    Tween::Turn(transform, LookRotation(away), TurnTime);
    Tween::Move(transform, transform.Position() + away * Length, FlightTime).SetEase(Ease::OutSine);
    co_await RealSeconds(TimeToShrink);
    co_await Tween::Scale(transform, 0, ShrinkTime).SetEase(Ease::InBack);
    object.SetActive(false);
}
