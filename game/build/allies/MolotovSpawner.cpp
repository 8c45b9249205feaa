#include "game/build/allies/MolotovSpawner.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Random.h"
#include "engine/physics/Body.h"
#include "game/enemies/EnemyJobBurstController.h"

namespace {
/// Seconds of a throw up to a roof: whoever throws straight at it hits the wall below.
float TimeOverEdge(float height) {
    constexpr float Above = 1;
    const float gravity = -Physics::Gravity().y;
    return std::sqrt(2 * (height + Above) / gravity) + std::sqrt(2 * Above / gravity);
}

/// The speed at which a bottle arrives somewhere after a flight that looks good.
Vec3 SpeedTo(const Vec3& way) {
    constexpr float TimePerMetre = 0.0625f, Shortest = 0.65f, Longest = 1.35f;
    float time = Clamp(Length(Flat(way)) * TimePerMetre, Shortest, Longest);
    if (way.y > 0) time = std::max(time, TimeOverEdge(way.y));
    return way / time - Physics::Gravity() * (time / 2);
}

/// High up, and down again somewhere near.
Vec3 SpeedUpwards() {
    constexpr float throwUpAngleMin = 75, throwUpAngleMax = 85, throwForceMin = 24, throwForceMax = 28;
    Random& chance = Random::Game();
    const float angle = Radians(chance.Range(throwUpAngleMin, throwUpAngleMax));
    const Vec2 aside = Normalize(chance.InsideCircle()) * std::cos(angle);
    return Vec3(aside.x, std::sin(angle), aside.y) * chance.Range(throwForceMin, throwForceMax);
}
}  // namespace

void MolotovSpawner::Send() {
    constexpr float Sight = 25, Miss = 0.5f, torqueMin = 2, torqueMax = 6;
    Object* bottle = BulletPoolingManager::SpawnSpawner(kind.ally, PlaceAround() + Up);
    if (!bottle) return;
    bottle->SetActive(true);
    Random& chance = Random::Game();
    auto* crowd = EnemyJobBurstController::Instance();
    const auto* enemy = crowd ? crowd->GetRandomEnemy(transform.Position(), Sight) : nullptr;
    auto& body = *bottle->Get<Body>();
    if (enemy) {
        const float aside = chance.Range(-Miss, Miss);
        const Vec3 goal = enemy->transform.Position() + Vec3(aside, 0, chance.Range(-Miss, Miss));
        body.velocity = SpeedTo(goal - bottle->transform.Position());
    } else {
        body.velocity = SpeedUpwards();
    }
    body.angularVelocity = chance.InsideSphere() * chance.Range(torqueMin, torqueMax);
}
