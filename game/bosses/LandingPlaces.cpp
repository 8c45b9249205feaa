#include "game/bosses/LandingPlaces.h"

#include <algorithm>

#include "engine/core/Random.h"
#include "engine/physics/Physics.h"
#include "game/core/Layers.h"
#include "game/player/PlayerController.h"

namespace {
Vec3 OnCircle(float radius, float degrees) {
    return Vec3(std::cos(Radians(degrees)), 0, std::sin(Radians(degrees))) * radius;
}

/// Spots that keep their distance from each other.
struct Scatter {
    const Vec3 center;
    const std::span<Vec3> places;
    int count = 0;

    bool IsFull() const { return size_t(count) == places.size(); }
    void Try(const Vec3& offset, float spacing) {
        if (IsFull()) return;
        const auto ground = LandingPlaces::CheckGroundRaycast(center + offset);
        const auto isNear = [&](const Vec3& place) { return Length(Flat(*ground - place)) < spacing; };
        if (!ground || std::ranges::any_of(places.first(size_t(count)), isNear)) return;
        places[size_t(count++)] = *ground;
    }
};
}  // namespace

std::optional<Vec3> LandingPlaces::CheckGroundRaycast(const Vec3& point) {
    constexpr float Above = 20, Reach = 45, Flattest = 0.5f, Step = 2;
    const Filter solid(Layer::Mask(Layer::Environment, Layer::MutualPlatform), false);
    const Hit hit = Physics::Raycast({point + Up * Above, -Up}, Reach, solid);
    if (!hit || hit.normal.y < Flattest || hit.point.y > point.y + Step) return {};
    return hit.point;
}

Vec3 LandingPlaces::AheadOfHero(float seconds) {
    const auto& hero = *PlayerController::Instance();
    return PulledIn(hero.transform.Position(), Flat(hero.Rigidbody->velocity) * seconds);
}

Vec3 LandingPlaces::PulledIn(const Vec3& center, const Vec3& offset) {
    for (const float share : {1.0f, 0.85f, 0.7f, 0.55f, 0.4f, 0.25f}) {
        if (const auto ground = CheckGroundRaycast(center + offset * share)) return *ground;
    }
    return center + offset;
}

int LandingPlaces::CollectScatterSpawnPositions(const Vec3& center, float maxRadius, float minSpacing,
                                                std::span<Vec3> places) {
    constexpr int Attempts = 60;
    constexpr float FreeMiddle = 2, Looser = 0.6f;
    Scatter scatter{center, places};
    Random& chance = Random::Game();
    for (int i = 0; i < Attempts && !scatter.IsFull(); i++) {
        const Vec2 spot = chance.InsideCircle(maxRadius);
        if (Length(spot) >= FreeMiddle) scatter.Try({spot.x, 0, spot.y}, minSpacing);
    }
    // Where chance finds too few, he is in a narrow place: all around, then closer together.
    int spots = 8;
    for (const float radius : {3.5f, 6.5f, 10.0f, 13.5f, 17.0f}) {
        const float start = chance.Range(0, 360);
        for (int i = 0; i < spots; i++) {
            scatter.Try(OnCircle(std::min(radius, maxRadius), start + 360.0f * float(i) / float(spots)), minSpacing);
        }
        spots += 4;
    }
    for (const float radius : {3.0f, 5.5f, 8.5f, 12.0f}) {
        for (float angle = 0; angle < 360; angle += 30) {
            scatter.Try(OnCircle(std::min(radius, maxRadius), angle), std::max(Looser * minSpacing, FreeMiddle));
        }
    }
    if (scatter.count == 0) places[size_t(scatter.count++)] = CheckGroundRaycast(center).value_or(center);
    return scatter.count;
}
