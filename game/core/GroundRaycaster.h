#pragma once
#include "engine/core/Math.h"

/// Finds the arena's floor for whatever has to stand on it.
namespace GroundRaycaster {
/// Where a clear spot is searched: at a point first, then on rings around it.
struct Search {
    float rayHeight = 15;    // metres above a point from which the ground is searched
    float maxDistance = 50;  // metres down from there
    float searchStep = 2;    // metres from one ring to the next
    int maxRings = 5;
    Vec3 minDistFromPoint{0};  // the spot keeps away from here ...
    float minDist = 0;         // ... by so many metres on the map
    float highest = 1e9f;      // metres over the street: what stands on it is no ground then
};

/// The ground below a point. Without any it gives false, and a place slightly above the point.
bool TryGetGroundPosition(const Vec3& origin, Vec3& groundPos, float rayHeight = 15, float maxDistance = 50);
/// The same, but with room for something of this radius to stand.
bool TryGetGroundPositionWithClearance(const Vec3& origin, float radius, Vec3& safeGroundPos,
                                       const Search& search = {});
}  // namespace GroundRaycaster
