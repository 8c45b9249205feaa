#include "game/weapons/orbits/AxeBehavior.h"

#include <array>
#include <cmath>

#include "engine/time/Time.h"
#include "game/player/Hero.h"
#include "game/player/PlayerController.h"
#include "game/weapons/WeaponAttributes.h"

namespace {
constexpr Vec3 HoldHeight{0, 1.2f, 0};

Vec3 HeroPlace() {
    return Hero::Place() + HoldHeight;
}
}  // namespace

Vec3 AxeBehavior::HeroAhead() {
    const auto* hero = PlayerController::Instance();
    const Vec3 ahead = Normalize(Flat(hero ? hero->transform.Forward() : Forward));
    return ahead == Zero ? Forward : ahead;
}

std::span<const AxeBehavior::Leg> AxeBehavior::LegsOf(AxePattern pattern) {
    static constexpr std::array Storm{Leg{Move::Circle, 0, 0}, Leg{Move::Return, 0.4f, 0}, Leg{Move::Leave, 0.5f, 6},
                                      Leg{Move::PullBack, 0.4f, 0}, Leg{Move::Leave, 2, 9}};
    static constexpr std::array Orbit{Storm[0], Storm[1], Leg{Move::Leave, 1.5f, 6}};
    switch (pattern) {
        case AxePattern::Orbit:
            return Orbit;
        case AxePattern::Bloodstorm:
            return Storm;
        default:
            return std::span(Storm).last(3);
    }
}

void AxeBehavior::SetPattern(AxePattern pattern, float angle, double returnTime) {
    isStorm = pattern != AxePattern::Orbit;
    circleAngle = placeInBatch = angle;
    circleEnd = returnTime;
    legs = LegsOf(pattern);
    Begin(0);
}

bool AxeBehavior::IsLeaving() const {
    return leg < legs.size() && legs[leg].move == Move::Leave;
}

void AxeBehavior::Begin(size_t next) {
    leg = next;
    legStart = Time::Now();
    legFrom = transform.Position();
    Track(nullptr);
    if (next > 0 && legs[next - 1].move == Move::Return) direction = Euler(0, placeInBatch, 0) * HeroAhead();
}

void AxeBehavior::ManualUpdate(float passed) {
    const auto [move, seconds, speed] = legs[leg];
    const double end = move == Move::Circle ? circleEnd : legStart + double(seconds);
    if (Time::Now() >= end) {
        if (leg + 1 == legs.size()) return ExecuteDespawn();
        return Begin(leg + 1);
    }
    const float share = float((Time::Now() - legStart) / (end - legStart));
    switch (move) {
        case Move::Circle:
            Circle(passed);
            break;
        case Move::Return:
            FlyTo(Lerp(legFrom, HeroPlace(), share), passed);
            break;
        case Move::Leave:
            speedFactor = weaponAttributes->BulletSpeed[size_t(currentWPTier)] * speed / LaunchSpeed;
            BulletCore::ManualUpdate(passed);
            break;
        case Move::PullBack:
            transform.SetPosition(Lerp(legFrom, HeroPlace(), share * share * share));
            break;
    }
}

/// Wider and wider.
void AxeBehavior::Circle(float passed) {
    constexpr float DegreesPerSecond = 360, Narrowest = 1, GrowsFor = 4;
    const float widest = isStorm ? 7 : 6;
    circleAngle = std::fmod(circleAngle + DegreesPerSecond * passed, 360.0f);
    const float radius = Lerp(Narrowest, widest, float(Time::Now() - SpawnTime()) / GrowsFor);
    FlyTo(HeroPlace() + Euler(0, circleAngle, 0) * Forward * radius, passed);
}

void AxeRicochet::OnHit(BulletHit& hit) {
    const auto* axe = hit.bullet ? hit.bullet->Get<AxeBehavior>() : nullptr;
    if (!axe || !axe->IsLeaving()) return;
    RicochetBulletBehavior::OnHit(hit);
    hit.bullet->Continue();
}
