#pragma once
#include "engine/scene/Object.h"

/// Tells a renderer's shaders a number of their own, so that no two of many look alike.
class RootVariationAssign : public Component {
public:
    void OnStart() override;
};
