#include "game/events/StreetSearch.h"

#include <cmath>

#include "game/core/GroundRaycaster.h"
#include "game/player/Hero.h"

namespace {
constexpr int Attempts = 48, AtOneRadius = 8;
}

StreetSearch::StreetSearch(const Wish& wish) : wish(wish), hero(Flat(Hero::Place())) {}

bool StreetSearch::IsOver() const {
    return attempt >= Attempts;
}

std::optional<Vec3> StreetSearch::Try() {
    constexpr float Wider = 8, OnTheStreet = 0.1f;
    const GroundRaycaster::Search search{
        .searchStep = 3, .maxRings = 6, .minDistFromPoint = hero, .minDist = wish.nearest, .highest = OnTheStreet};
    const float angle = Radians(wish.firstAngle) + 2 * Pi * float(attempt) / Attempts;
    const float radius = wish.radius + Wider * float(attempt / AtOneRadius);
    attempt++;
    Vec3 ground;
    const bool isFree = GroundRaycaster::TryGetGroundPositionWithClearance(
        hero + Vec3(std::cos(angle), 0, std::sin(angle)) * radius, wish.clearance, ground, search);
    return isFree ? std::optional(Flat(ground)) : std::nullopt;
}
