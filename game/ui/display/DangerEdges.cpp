#include "game/ui/display/DangerEdges.h"

#include <cmath>

#include "engine/time/Time.h"

namespace {
TexturePointer RedEdges() {
    constexpr int Side = 64;
    Texture texture{.width = Side, .height = Side};
    for (int i = 0; i < Side * Side; i++) {
        const Vec2 at = (Vec2(float(i % Side), float(i / Side)) + 0.5f) * (2.0f / Side) - 1.0f;
        const float near = 1 - (1 - std::pow(at.x, 6.0f)) * (1 - std::pow(at.y, 6.0f));
        for (const float channel : {0.9f, 0.04f, 0.1f, near * 0.7f}) texture.pixels.push_back(uint8_t(channel * 255));
    }
    return std::make_shared<const Texture>(std::move(texture));
}
}  // namespace

DangerEdges& DangerEdges::Create(Object& canvas) {
    static const TexturePointer edges = RedEdges();
    Object& object = Widgets::Box(canvas, "Danger", {.within = Vec4(0)}).object;
    object.Add<Image>().texture = edges;
    object.SetActive(false);
    return object.Add<DangerEdges>();
}

void DangerEdges::OnUpdate() {
    constexpr float Beats = 1.4f, Comes = 0.3f, Faintest = 0.45f;  // a second; seconds; share
    age += Time::Delta();
    const float beat = std::pow(std::abs(std::cos(age * Beats * Pi)), 3.0f);
    Get<Image>()->color.a = Clamp01(age / Comes) * Lerp(Faintest, 1.0f, beat);
}
