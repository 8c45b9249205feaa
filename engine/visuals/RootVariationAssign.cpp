#include "engine/visuals/RootVariationAssign.h"

#include "engine/core/Random.h"
#include "engine/visuals/ModelRenderer.h"

void RootVariationAssign::OnStart() {
    constexpr float Most = 10;
    auto* renderer = Get<ModelRenderer>();
    if (!renderer) return;
    const float variation = Random::Looks().Range(0, Most);
    renderer->material.Set("_VariationID", variation);
    for (Material& overlay : renderer->overlays) overlay.Set("_VariationID", variation);
}
