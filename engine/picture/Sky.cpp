#include "engine/picture/Sky.h"

#include <algorithm>
#include <cmath>

namespace {
constexpr float Depth = 80;     // metres that the shadow map covers along the sun's way
constexpr float Farthest = 45;  // metres from the camera that shadows are seen
}  // namespace

SunMap::SunMap(const Mat4& fromScreen, const Vec3& sunFrom, int texels) {
    const Mat4 toSun = Inverse(Pose(Zero, LookRotation(-sunFrom)));
    Vec3 low(1e9f), high(-1e9f);
    for (int i = 0; i < 4; i++) {
        const float x = i & 1 ? 1.0f : -1.0f, y = i & 2 ? 1.0f : -1.0f;
        Vec4 nearEnd = fromScreen * Vec4(x, y, -1, 1), farEnd = fromScreen * Vec4(x, y, 1, 1);
        const Vec3 from = Vec3(nearEnd) / nearEnd.w, way = Normalize(Vec3(farEnd) / farEnd.w - from);
        for (float height : {0.0f, 2.5f}) {
            const float hit = way.y < -0.01f ? (height - from.y) / way.y : Farthest;
            const Vec3 seen = TransformPoint(toSun, from + way * Clamp(hit, 0, Farthest));
            low = glm::min(low, seen);
            high = glm::max(high, seen);
        }
    }
    // whole steps in size and place, or shadows would crawl when the camera moves
    size = std::ceil(std::max(high.x - low.x, high.y - low.y) / 4 + 0.5f) * 4;
    const float texel = size / float(std::max(texels, 1));
    corner = Vec2((low + high) * 0.5f) - size * 0.5f;
    corner = Vec2(std::floor(corner.x / texel), std::floor(corner.y / texel)) * texel;
    const float middle = (low.z + high.z) * 0.5f;
    Mat4 toUnit(1);
    toUnit[0][0] = toUnit[1][1] = 1 / size;
    toUnit[2][2] = 1 / Depth;
    toUnit[3] = Vec4(-corner / size, 0.5f - middle / Depth, 1);
    toMap = toUnit * toSun;
}

std::vector<uint8_t> Clouds::Make() {
    std::vector<uint8_t> pixels(Side * Side);
    auto lump = [](int x, int y, int cells) {
        uint32_t h = uint32_t(x % cells) * 374761393u + uint32_t(y % cells) * 668265263u + uint32_t(cells) * 97u;
        h = (h ^ (h >> 13)) * 1274126177u;
        return float((h ^ (h >> 16)) & 0xFFFF) / 65535;
    };
    auto noise = [&](float x, float y, int cells) {
        x *= float(cells);
        y *= float(cells);
        const int i = int(x), j = int(y);
        float u = x - float(i), v = y - float(j);
        u = u * u * (3 - 2 * u);
        v = v * v * (3 - 2 * v);
        return Lerp(Lerp(lump(i, j, cells), lump(i + 1, j, cells), u),
                    Lerp(lump(i, j + 1, cells), lump(i + 1, j + 1, cells), u), v);
    };
    for (int y = 0; y < Side; y++)
        for (int x = 0; x < Side; x++) {
            const float u = float(x) / Side, v = float(y) / Side;
            pixels[size_t(y * Side + x)] = uint8_t((noise(u, v, 8) * 0.65f + noise(u, v, 18) * 0.35f) * 255);
        }
    return pixels;
}
