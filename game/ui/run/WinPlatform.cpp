#include "game/ui/run/WinPlatform.h"

#include <cmath>

#include "game/core/GroundRaycaster.h"
#include "game/player/Hero.h"

namespace {
constexpr float WinPlatformDistances[] = {20, 18, 16, 14, 22, 12, 24, 10, 8};

bool TryCheckPlatformAtPoint(const Vec3& point, Vec3& place) {
    constexpr float MaxPlatformHeightOffset = 0.5f, Above = 2;
    const GroundRaycaster::Search onlyHere{.rayHeight = Above, .maxDistance = 2 * Above, .maxRings = 0};
    return GroundRaycaster::TryGetGroundPositionWithClearance(point, Hero::Radius, place, onlyHere) &&
           std::abs(place.y - point.y) <= MaxPlatformHeightOffset;
}

/// First where he stands as seen from the boss, then more and more aside.
bool TryScanPlatformAtDistance(const Vec3& boss, const Vec3& way, float distance, Vec3& place) {
    constexpr float Away = 7;  // from where he is filmed, over his shoulder and as he dances: nothing may stand between
    const int directions = distance == WinPlatformDistances[0] ? 36 : 18;
    for (int i = 0; i < directions; i++) {
        const int steps = (i + 1) / 2 * (i % 2 ? -1 : 1);
        const Vec3 turned = Euler(0, 360 * float(steps) / float(directions), 0) * way;
        const Vec3 there = boss + turned * distance;
        if (TryCheckPlatformAtPoint(there + turned * Away, place) &&
            TryCheckPlatformAtPoint(there - Forward * Away, place) && TryCheckPlatformAtPoint(there, place))
            return true;
    }
    return false;
}
}  // namespace

std::optional<Vec3> TryFindWinPlatformPosition(const Vec3& boss, const Vec3& hero) {
    const Vec3 away = Flat(hero - boss), way = Length(away) > 0.03f ? Normalize(away) : Forward;
    const Vec3 middle(boss.x, hero.y, boss.z);
    Vec3 place;
    for (const float distance : WinPlatformDistances) {
        if (TryScanPlatformAtDistance(middle, way, distance, place)) return place;
    }
    return std::nullopt;
}
