#include "game/events/LightPillar.h"

#include <cmath>

#include "engine/time/Time.h"

void LightPillar::Show(Frame& frame) const {
    constexpr float Breath = 2.2f;  // seconds
    constexpr Vec3 White{1};
    const float breathing = 0.85f + 0.15f * std::sin(float(Time::Now()) * 2 * Pi / Breath);
    const Vec3 foot = transform.Position();
    const auto layer = uint8_t(object.Layer());
    const auto beam = [&](float width, const Vec3& light, float strength) {
        Ribbon ribbon{.first = int(frame.ribbonPoints.size()), .count = 3, .layer = layer, .shine = 1};
        for (const auto& [share, left] : {std::pair(0.0f, 1.0f), {0.35f, 0.7f}, {1.0f, 0.0f}}) {
            frame.ribbonPoints.push_back({foot + Up * height * share, width, Color(light, strength * left)});
        }
        frame.ribbons.push_back(ribbon);
    };
    beam(2 * radius, Vec3(color), 0.75f * breathing);
    beam(0.7f * radius, glm::mix(Vec3(color), White, 0.6f), breathing);
    GroundMark pool{.shape = GroundMark::Shape::Glow, .layer = layer, .position = foot, .size = Vec2(3 * radius)};
    pool.color = Color(Vec3(color), 0.8f * breathing);
    frame.marks.push_back(pool);
}
