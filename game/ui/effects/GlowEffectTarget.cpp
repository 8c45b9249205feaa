#include "game/ui/effects/GlowEffectTarget.h"

#include <cmath>

#include "engine/core/Random.h"
#include "engine/time/Time.h"
#include "game/ui/effects/EdgeGlow.h"

GlowEffectTarget::GlowEffectTarget(Object& canvas, std::vector<Color> given)
    : edges(EdgeGlow::Add(canvas, given.front())), colors(std::move(given)) {}

void GlowEffectTarget::OnUpdate() {
    localTime += Time::UnscaledDelta();
    colorTimer += Time::UnscaledDelta();
    if (colorTimer >= colorChangeInterval) ChangeColor();
    const float pulse = (std::sin(localTime * pulseSpeed * 2 * Pi) + 1) / 2;
    edges.color = Lerp(colors[currentColorIndex], colors[targetColorIndex], Clamp01(colorTimer * colorBlendSpeed));
    edges.color.a = Lerp(minAlpha, maxAlpha, pulse) * intensity;
}

/// To any other one.
void GlowEffectTarget::ChangeColor() {
    colorTimer = 0;
    currentColorIndex = targetColorIndex;
    if (colors.size() < 2) return;
    const size_t step = 1 + size_t(Random::Looks().Index(int(colors.size()) - 1));
    targetColorIndex = (targetColorIndex + step) % colors.size();
}
