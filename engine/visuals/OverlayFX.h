#pragma once
#include <vector>

#include "engine/picture/Frame.h"
#include "engine/scene/Object.h"

class ModelRenderer;
class ParticleSystem;

/// Lays light over a model while it is on, and lets particles rise from the same clay.
class OverlayFX : public Component {
public:
    Material overlayMaterial;
    Ref<ModelRenderer> targetRenderer;
    std::vector<Ref<ParticleSystem>> particleSystems;
    float particleSizeMultiplier = 0.15f;  // of a particle in shares of the model
    Vec3 rendererTrueForward{0};           // degrees that a model without bones lies turned; others tell it themselves

    void OnEnable() override;
    void OnDisable() override { StripRuntimeOverlay(); }

private:
    void StripRuntimeOverlay();
    void EnsureRuntimeOverlay();
    void UpdateBounds(Material& mat, const ModelRenderer& rend);
    void SyncParticleSystems();
};
