#include "game/enemies/states/DogMoveState.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/time/Time.h"
#include "game/core/Layers.h"
#include "game/enemies/EnemyControllerBase.h"
#include "game/enemies/EnemyStats.h"

namespace {
/// 0 while they gather, 1 while they stretch; all dogs gallop in step.
float Gallop() {
    constexpr double BoundsPerSecond = 1.2;
    return 0.5f + 0.5f * float(std::sin(2 * double(Pi) * BoundsPerSecond * Time::Now()));
}

const Hit* FindGround(std::span<const Hit> hits) {
    const auto hit = std::ranges::find_if(hits, [](const Hit& one) { return one.collider->object.tag == Tag::Ground; });
    return hit == hits.end() ? nullptr : &*hit;
}
}  // namespace

/// Pushed from the side he gives way more than others, from the front less.
Vec3 DogMoveState::WishedVelocity(float speed) const {
    constexpr float Near = 16;  // squared metres
    const Vec3 way = isBlockedByWall ? ProjectOnPlane(chaseDirection * speed, wallNormal) : chaseDirection * speed;
    const float against = Dot(chaseDirection, boidsForce);
    const float yielding = against < 0 ? 0.5f + 0.3f * Clamp01(distanceToPlayerSqr / Near) : 1;
    const Vec3 along = chaseDirection * against, aside = boidsForce - along;
    const Vec3 push = Push(aside * 1.5f + along * yielding, speed, 2.5f);
    return (way * Follow() + push) * (0.7f + 0.7f * Gallop());
}

void DogMoveState::TryStepUp(const Vec3& base, float reach) {
    constexpr float Ahead = 0.8f, Above = 3, HopTime = 0.3f, BlindHop = 0.7f, BlindTime = 0.5f;
    const uint32_t ground = enemy.stats->EnvironmentLayer;
    std::array<Hit, 4> hits;
    int count = Physics::RaycastAll({base, chaseDirection}, reach, hits, ground);
    if (!FindGround(std::span(hits).first(size_t(count)))) return;
    count = Physics::RaycastAll({base + chaseDirection * Ahead + Up * Above, -Up}, reach * 6, hits, ground);
    if (const Hit* top = FindGround(std::span(hits).first(size_t(count)))) return StartStepUp(top->point, HopTime);
    StartStepUp(enemy.transform.Position() + chaseDirection * BlindHop, BlindTime);
}
