#pragma once
#include <cstdint>
#include <vector>

#include "engine/core/Math.h"

/// The ground in view, seen from the sun: what the shadow map must cover.
struct SunMap {
    Mat4 toMap{1};   // the world to 0 to 1
    float size = 1;  // metres across
    Vec2 corner{0};  // in metres, seen from the sun

    /// `texels` along one side of the map; `fromScreen` leads from clip space to the world.
    SunMap(const Mat4& fromScreen, const Vec3& sunFrom, int texels);
};

/// The shadows of clouds as a picture that repeats without a seam.
namespace Clouds {
constexpr int Side = 128;     // pixels
constexpr float Repeat = 50;  // metres

std::vector<uint8_t> Make();
}  // namespace Clouds
