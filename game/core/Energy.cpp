#include "game/core/Energy.h"

#include "engine/visuals/ModelRenderer.h"
#include "engine/visuals/OverlayFX.h"
#include "engine/visuals/ParticleSystem.h"
#include "engine/visuals/UnscaledTimeShader.h"

namespace {
constexpr Vec3 Lying{270, 0, 0};  // as things do that don't bend: weapons above all

OverlayFX& Prepare(Object& figure) {
    Object& sparks = figure.CreateChild("Energy");
    sparks.Add<ParticleSystem>("energy");
    sparks.Add<UnscaledTimeShader>();
    auto& overlay = figure.Add<OverlayFX>();
    overlay.SetEnabled(false);
    overlay.targetRenderer = figure.Get<ModelRenderer>();
    overlay.rendererTrueForward = Lying;
    overlay.particleSystems = {sparks.Get<ParticleSystem>()};
    overlay.overlayMaterial.shader = "energy";
    overlay.overlayMaterial.name = "Energy";
    overlay.overlayMaterial.isExtra = true;
    return overlay;
}
}  // namespace

void Energy::Charge(Object& figure, const Color& light) {
    auto* overlay = figure.Get<OverlayFX>();
    if (!overlay) overlay = &Prepare(figure);
    overlay->SetEnabled(false);
    overlay->overlayMaterial.Set("_Color", light);
    overlay->SetEnabled(true);
    auto& sparks = *overlay->particleSystems.front();
    sparks.tint = Color(Vec3(light), 1);
    sparks.object.SetActive(true);
}

void Energy::Drain(Object& figure) {
    auto* overlay = figure.Get<OverlayFX>();
    if (!overlay) return;
    overlay->SetEnabled(false);
    overlay->particleSystems.front()->object.SetActive(false);
}
