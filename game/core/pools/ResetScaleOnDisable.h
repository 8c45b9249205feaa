#pragma once
#include "engine/scene/Object.h"

/// Gives its object the old size back whenever it is switched off, whatever an animation has made of it.
class ResetScaleOnDisable : public Component {
public:
    Vec3 originalScale = Zero;  // zero: the scale that the object has at its creation

    void OnCreate() override;
    void OnDisable() override;
};
