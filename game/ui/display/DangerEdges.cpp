#include "game/ui/display/DangerEdges.h"

#include <cmath>

#include "engine/time/Time.h"
#include "game/ui/effects/EdgeGlow.h"

DangerEdges& DangerEdges::Create(Object& canvas) {
    Image& edges = EdgeGlow::Add(canvas, {0.9f, 0.04f, 0.1f, 1});
    edges.object.SetActive(false);
    return edges.object.Add<DangerEdges>();
}

void DangerEdges::OnUpdate() {
    constexpr float Beats = 1.4f, Comes = 0.3f, Faintest = 0.45f;  // a second; seconds; share
    age += Time::Delta();
    const float beat = std::pow(std::abs(std::cos(age * Beats * Pi)), 3.0f);
    Get<Image>()->color.a = Clamp01(age / Comes) * Lerp(Faintest, 1.0f, beat);
}
