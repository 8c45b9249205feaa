#include "game/ui/effects/EdgeGlow.h"

#include <cmath>

namespace {
TexturePointer Edges() {
    constexpr int Side = 64;
    constexpr float Strongest = 0.7f;
    Texture texture{.width = Side, .height = Side};
    for (int i = 0; i < Side * Side; i++) {
        const Vec2 at = (Vec2(float(i % Side), float(i / Side)) + 0.5f) * (2.0f / Side) - 1.0f;
        const float near = 1 - (1 - std::pow(at.x, 6.0f)) * (1 - std::pow(at.y, 6.0f));
        for (const float channel : {1.0f, 1.0f, 1.0f, near * Strongest}) {
            texture.pixels.push_back(uint8_t(channel * 255));
        }
    }
    return std::make_shared<const Texture>(std::move(texture));
}
}  // namespace

Image& EdgeGlow::Add(Object& canvas, const Color& color) {
    static const TexturePointer edges = Edges();
    Image& image = Widgets::Box(canvas, "Edges", {.within = Vec4(0)}).object.Add<Image>();
    image.texture = edges;
    image.color = color;
    return image;
}
