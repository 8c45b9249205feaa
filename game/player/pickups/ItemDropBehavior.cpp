#include "game/player/pickups/ItemDropBehavior.h"

#include <cmath>

#include "engine/core/Random.h"
#include "engine/visuals/ModelRenderer.h"
#include "engine/visuals/Shapes.h"
#include "game/player/PlayerController.h"
#include "game/player/pickups/ItemDropManager.h"
#include "game/run/town/MapGenerator.h"

namespace {
constexpr Vec3 HeroChest{0, 1.2f, 0};
constexpr float Farness = 6;  // metres from which a drop hurries
constexpr float LiftTime = 0.62f, LiftHeight = 2.8f;
constexpr float LongestLife = 90, LifeAtWaveEnd = 2;  // seconds on the ground
constexpr float FarAway = 2000;                       // squared metres: nobody will come back for it

Random& Chance() {
    return Random::Game();
}
}  // namespace

void ItemDropBehavior::OnCreate() {
    renderer = Get<ModelRenderer>();
    trail = Get<Trail>();
}

void ItemDropBehavior::OnEnable() {
    transform.SetRotation(NoTurn);
    if (renderer) renderer->stretch = One;
    if (renderer) renderer->SetEnabled(true);
    if (trail) trail->SetEnabled(false);
    lyingTime = 0;
    nextCheckTime = 5;
    curve = Zero;
    const float angle = Chance().Range(0, 2 * Pi);
    const float distance = Chance().Range(settings.scatterRadius.x, settings.scatterRadius.y);
    scatter = Vec3(std::cos(angle), 0, std::sin(angle)) * distance;
    arcHeight = Chance().Range(settings.bounceHeight.x, settings.bounceHeight.y);
    bouncesLeft = settings.bounces;
    goal = transform.Position();
    duration = settings.bounceDuration;
    NextArc();
    ItemDropManager::Register(*this);
}

void ItemDropBehavior::Begin(Phase next, float seconds) {
    phase = next;
    timer = 0;
    duration = seconds;
    start = transform.Position();
}

void ItemDropBehavior::Tick(float passed, const Vec3& hero) {
    if (phase == Phase::Lying) return Lie(passed, hero);
    timer += passed;
    const float share = Clamp01(timer / duration);
    if (timer < 0) return;  // the magnet reaches it later
    switch (phase) {
        case Phase::Bouncing:
            return Bounce(share);
        case Phase::Lifting:
            return Lift(share, hero);
        case Phase::Retreating:
            return Retreat(share, hero);
        case Phase::Flying:
            return Fly(share, hero);
        default:
            if (share == 1) object.SetActive(false);
    }
}

// --- On the ground ---

void ItemDropBehavior::NextArc() {
    transform.SetPosition(goal);
    Begin(Phase::Bouncing, duration);
    goal = MapGenerator::WithinBorder(start + scatter);
}

void ItemDropBehavior::Bounce(float share) {
    constexpr float Shorter = 0.35f, Faster = 0.65f, Lower = 0.4f;  // each arc than the last
    transform.SetPosition(Lerp(start, goal, share) + Up * (std::sin(Pi * share) * arcHeight));
    if (share < 1) return;
    if (--bouncesLeft <= 0) {
        phase = Phase::Lying;
        return;
    }
    scatter *= Shorter;
    duration *= Faster;
    arcHeight *= Lower;
    NextArc();
}

void ItemDropBehavior::Lie(float passed, const Vec3& hero) {
    constexpr float CheckPause = 5;
    lyingTime += passed;
    bool isLost = lyingTime >= LongestLife;
    if (lyingTime >= nextCheckTime) {
        nextCheckTime += CheckPause;
        isLost |= LengthSquared(transform.Position() - hero) >= FarAway;
    }
    if (isLost) object.SetActive(false);
}

void ItemDropBehavior::ExpireSoon() {
    lyingTime = LongestLife - LifeAtWaveEnd;
}

// --- Into the hero ---

void ItemDropBehavior::Active() {
    constexpr float Distance = 0.6f, DistanceFromAfar = 0.3f, TimeFromAfar = 0.04f;
    const auto* hero = PlayerController::Instance();
    if (IsAttracting() || !hero) return;
    if (trail) trail->SetEnabled(true);
    const Vec3 away = Flat(transform.Position() - hero->transform.Position());
    const Vec3 back = away == Zero ? -Forward : Normalize(away);
    const bool isFar = Length(away) > Farness;
    Begin(Phase::Retreating, isFar ? TimeFromAfar : Chance().Range(0.05f, 0.08f));
    goal = start + back * (isFar ? DistanceFromAfar : Distance);
}

void ItemDropBehavior::Retreat(float share, const Vec3& hero) {
    transform.SetPosition(Lerp(start, goal, 1 - (1 - share) * (1 - share)));
    if (share == 1) BeginFlight(hero, settings.attractSpeed, 0.15f, 1.2f);
}

void ItemDropBehavior::ActiveByMagnet(float delay) {
    if (IsAttracting()) return;
    Begin(Phase::Lifting, LiftTime);
    timer = -delay;
    goal = start + Up * (LiftHeight + Chance().Range(-0.3f, 0.4f));
}

void ItemDropBehavior::Lift(float share, const Vec3& hero) {
    constexpr float Overshoot = 1.7f, Growth = 0.2f, DegreesPerSecond = 360;
    const float back = share - 1;
    const float risen = 1 + (Overshoot + 1) * back * back * back + Overshoot * back * back;
    transform.SetPosition(start + (goal - start) * risen);
    transform.SetRotation(Euler(0, timer * DegreesPerSecond, 0));
    if (renderer) renderer->stretch = Vec3(1 + Growth * share);
    if (share < 1) return;
    if (trail) trail->SetEnabled(true);
    const Vec3 way = hero + HeroChest - transform.Position();
    const float side = Clamp(0.35f * Length(way), 1.8f, 5) * (Chance().Chance(0.5f) ? 1.0f : -1.0f);
    curve = Normalize(Cross(Flat(way), Up)) * side + Up * Chance().Range(0.5f, 2);
    BeginFlight(hero, 0.85f * settings.attractSpeed, 0.45f, 1.4f);
}

void ItemDropBehavior::BeginFlight(const Vec3& hero, float speed, float shortest, float longest) {
    const float distance = Distance(transform.Position(), hero + HeroChest);
    Begin(Phase::Flying, Clamp(distance / speed, shortest, longest));
    arcHeight = distance > Farness ? 0.2f : Chance().Range(0.2f, 0.6f);
}

/// Follows him wherever he runs meanwhile.
void ItemDropBehavior::Fly(float share, const Vec3& hero) {
    constexpr float Reached = 0.16f, Stretch = 1.2f;  // squared metres
    const Vec3 target = hero + HeroChest;
    const float way = share * share * share;
    const Vec3 bend = curve == Zero ? Up * (std::sin(Pi * share) * arcHeight) : curve * (2 * way * (1 - way));
    const Vec3 next = Lerp(start, target, way) + bend;
    if (renderer && next != transform.Position()) {
        const float longer = 1 + Stretch * way, thinner = 1 / std::sqrt(longer);
        transform.SetRotation(LookRotation(next - transform.Position()));
        renderer->stretch = {thinner, thinner, longer};
    }
    transform.SetPosition(next);
    if (share == 1 || LengthSquared(next - target) <= Reached) Collect();
}

void ItemDropBehavior::Collect() {
    constexpr float TrailEnds = 0.08f;
    Begin(Phase::Collected, TrailEnds);
    if (renderer) renderer->SetEnabled(false);
    ItemDropManager::Credit(materialType);
}
