#include "game/core/GroundRaycaster.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "game/core/Layers.h"

namespace {
constexpr uint32_t GroundMask = Layer::Mask(Layer::Environment);
constexpr Vec3 Offset{0, 0.22f, 0};
constexpr float Gap = 0.05f;  // between the ground and what stands on it
constexpr float LeastHeight = 1.5f;

bool IsGround(const Object& object) {
    return object.tag == Tag::Ground || object.tag == Tag::ClimbableObject;
}

bool HasRoomOn(const Hit& ground, float radius) {
    const Vec3 low = ground.point + Vec3(0, radius + Gap, 0);
    const Vec3 high = ground.point + Vec3(0, std::max(2 * radius, LeastHeight) - radius, 0);
    static std::array<Collider*, 64> touched;
    const int count =
        Physics::Overlap(Shape::Capsule(low, high.y < low.y ? low : high, radius), touched, Filter(GroundMask, false));
    return std::all_of(touched.begin(), touched.begin() + count,
                       [&](const Collider* collider) { return collider == ground.collider; });
}

bool TryPoint(const Vec3& point, float radius, const GroundRaycaster::Search& search, Vec3& found) {
    if (search.minDist > 0 && Length(Flat(point - search.minDistFromPoint)) < search.minDist) return false;
    const Ray down{point + Up * search.rayHeight, -Up};
    const Hit ground = Physics::Raycast(down, search.maxDistance, Filter(GroundMask, false));
    if (!ground || !IsGround(ground.collider->object) || ground.point.y > search.highest) return false;
    if (!HasRoomOn(ground, radius)) return false;
    found = ground.point;
    return true;
}
}  // namespace

bool GroundRaycaster::TryGetGroundPosition(const Vec3& origin, Vec3& groundPos, float rayHeight, float maxDistance) {
    const Hit ground = Physics::Raycast({origin + Up * rayHeight, -Up}, maxDistance, GroundMask);
    groundPos = ground ? ground.point : origin + Offset;
    return bool(ground);
}

bool GroundRaycaster::TryGetGroundPositionWithClearance(const Vec3& origin, float radius, Vec3& safeGroundPos,
                                                        const Search& search) {
    if (TryPoint(origin, radius, search, safeGroundPos)) return true;
    for (int ring = 1; ring <= search.maxRings; ring++) {
        const int count = 4 * ring + 8;
        for (int i = 0; i < count; i++) {
            const float angle = 2 * Pi * float(i) / float(count);
            const Vec3 way = Vec3(std::cos(angle), 0, std::sin(angle)) * (float(ring) * search.searchStep);
            if (TryPoint(origin + way, radius, search, safeGroundPos)) return true;
        }
    }
    safeGroundPos = origin + Offset;
    return false;
}
