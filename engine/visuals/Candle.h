#pragma once
#include "engine/scene/Object.h"

class GroundMarker;
class ModelRenderer;

/// A burning body and the light that it throws on the ground, in one colour.
class Candle : public Component {
public:
    Ref<ModelRenderer> rendererBody;
    Ref<GroundMarker> rendererShadow;

    void SetColor(const Color& color);
};
