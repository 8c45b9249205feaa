#pragma once
#include "engine/scene/Object.h"

class ModelRenderer;

/// Bends what grows on a figure as that figure bends: `a` follows the bones of `b` that have the names of its own.
class SkinMeshChange : public Component {
public:
    Ref<ModelRenderer> a, b;

    void OnStart() override;
};
