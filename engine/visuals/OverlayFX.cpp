/*
 * Lays a copy of overlayMaterial over a model and fits particle systems to the same model. On
 * enabling, copies from before are emptied first, then the new one is put in and told the model's
 * bounds, and at last the particles get their model and size. Copies are known only by the ending
 * of their name, so other overlays stay untouched as long as theirs ends differently.
 */
#include "engine/visuals/OverlayFX.h"

#include <algorithm>

#include "engine/assets/Model.h"
#include "engine/visuals/ModelRenderer.h"
#include "engine/visuals/ParticleSystem.h"
#include "engine/visuals/ShaderKeywordController.h"

namespace {
constexpr std::string_view Runtime = " (Runtime)";
}

void OverlayFX::OnEnable() {
    StripRuntimeOverlay();
    EnsureRuntimeOverlay();
    SyncParticleSystems();
}

void OverlayFX::StripRuntimeOverlay() {
    if (!targetRenderer) return;
    for (Material& overlay : targetRenderer->overlays) {
        // Emptied rather than erased, so the overlays behind it keep their places and the gap can
        // be filled again.
        if (overlay.name.ends_with(Runtime)) overlay = {};
    }
}

void OverlayFX::EnsureRuntimeOverlay() {
    if (overlayMaterial.shader.empty() || !targetRenderer) return;
    std::vector<Material>& overlays = targetRenderer->overlays;
    auto place = std::ranges::find_if(overlays, [](const Material& one) { return one.shader.empty(); });
    // Growing may move the whole list, so the place is taken anew from emplace.
    if (place == overlays.end()) place = overlays.emplace(place);
    *place = overlayMaterial;
    place->name += Runtime;
    UpdateBounds(*place, *targetRenderer);
}

/// The light climbs over what stands upright, and runs along what lies.
void OverlayFX::UpdateBounds(Material& mat, const ModelRenderer& rend) {
    constexpr float Upright = 90, Lying = 270;  // degrees
    if (!rend.model) return;
    mat.Set("_LocalBoundsMinimum", Vec4(rend.model->bounds.Min(), 0));
    mat.Set("_LocalBoundsMaximum", Vec4(rend.model->bounds.Max(), 0));
    const std::vector<ModelBone>& bones = rend.model->bones;
    // With bones, the first one's turn in the world replaces whatever was set by hand.
    if (!bones.empty()) rendererTrueForward = EulerAngles(rend.transform.Rotation() * bones.front().rotation);
    // Between 90 and 270 degrees neither branch runs, and the material keeps its axis and
    // direction.
    if (rendererTrueForward.x <= Upright) {
        ShaderKeywordController::SetGradientAxis(mat, GradientAxis::Y);
        ShaderKeywordController::SetUvDirection(mat, UvDirection::X);
    } else if (rendererTrueForward.x >= Lying) {
        ShaderKeywordController::SetGradientAxis(mat, GradientAxis::Z);
        ShaderKeywordController::SetUvDirection(mat, UvDirection::Z);
        for (const Ref<ParticleSystem>& particles : particleSystems) {
            if (!particles) continue;
            const Vec3& orbit = particles->orbit;
            // The strongest of the three turns moves to z: (0, 30, 10) becomes (0, 0, 30).
            particles->orbit = {0, 0, std::max({orbit.x, orbit.y, orbit.z})};
        }
    }
}

void OverlayFX::SyncParticleSystems() {
    if (!targetRenderer) return;
    const Model* model = targetRenderer->model;
    // Extents are half sizes, hence the 2. A longest side of 2 metres gives particles of 2 * 0.15
    // = 0.3.
    const Vec3 size = model ? 2.0f * model->bounds.extents * targetRenderer->transform.Scale() : Vec3(1);
    for (const Ref<ParticleSystem>& particles : particleSystems) {
        if (!particles) continue;
        particles->model = targetRenderer;
        particles->size = std::max({size.x, size.y, size.z}) * particleSizeMultiplier;
    }
}
