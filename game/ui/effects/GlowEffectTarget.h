#pragma once
#include <vector>

#include "engine/core/Math.h"
#include "game/ui/effects/ScreenEffectTarget.h"

class Image;

/// Makes the edges of the picture glow and pulse, from one colour to another if there are several.
class GlowEffectTarget : public ScreenEffectTarget {
public:
    float pulseSpeed = 0;  // a second; 0: it glows evenly
    float minAlpha = 1, maxAlpha = 1;
    float colorChangeInterval = 0.45f, colorBlendSpeed = 3.5f;  // seconds; share of a change in a second

    GlowEffectTarget(Object& canvas, std::vector<Color> colors);

    void Apply(float newIntensity) override { intensity = newIntensity; }
    void OnUpdate() override;

private:
    Image& edges;
    const std::vector<Color> colors;
    size_t currentColorIndex = 0, targetColorIndex = 0;
    float colorTimer = 0, localTime = 0, intensity = 0;

    void ChangeColor();
};
