#include "game/run/town/TownGround.h"

#include <algorithm>
#include <atomic>
#include <cmath>

#include "engine/core/Random.h"

glm::ivec2 TownGround::PatchAt(const Vec3& place) const {
    const Vec2 share = Vec2(place.x, place.z) / Side() + 0.5f;
    return glm::clamp(glm::ivec2(glm::floor(share * float(Patches))), 0, Patches - 1);
}

StillFigures TownGround::Patch(const Mat4& tile, const glm::ivec2& patch, int layer) {
    asked++;
    for (Laid& known : laid) {
        if (known.patch != patch || known.tile != tile) continue;
        known.asked = asked;
        return known.figures;
    }
    Laid& room = FindRoom();
    room.tile = tile;
    room.patch = patch;
    room.asked = asked;
    Lay(room, layer);
    return room.figures;
}

/// Takes the patch that nobody has asked for the longest, once enough are kept and no picture needs it any more.
TownGround::Laid& TownGround::FindRoom() {
    constexpr size_t Kept = 48;
    const auto oldest = std::ranges::min_element(laid, std::less(), [](const Laid& known) { return known.asked; });
    if (laid.size() >= Kept && oldest->figures.use_count() == 1) {
        std::atomic_thread_fence(std::memory_order_acquire);  // the renderer has read it to the end
        return *oldest;
    }
    return laid.emplace_back(Laid{.figures = std::make_shared<std::vector<Figure>>()});
}

void TownGround::Lay(Laid& place, int layer) const {
    const Vec2 side(Side() / Patches);
    const Vec2 corner = Vec2(place.patch) * side - Vec2(Side() / 2);
    const Vec3 where = TransformPoint(place.tile, {corner.x + side.x / 2, 0, corner.y + side.y / 2});
    Random chance(uint64_t(std::lround(where.x)) << 32 ^ uint32_t(std::lround(where.z)));

    std::vector<Figure>& figures = *place.figures;
    figures.clear();
    pavement.Lay({corner, side}, chance, figures);
    for (Figure& figure : figures) {
        figure.matrix = place.tile * figure.matrix;
        figure.layer = uint8_t(layer);
    }
}
