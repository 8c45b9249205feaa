#pragma once
#include "engine/scene/Object.h"

/// Stays beside another object, and pops up as it appears.
class PositionFollower : public Component {
public:
    Ref<Object> target;
    Vec3 offset{0};                     // in the world
    bool ignoreParentRotation = false;  // lies on its side, whatever way its parent looks

    void OnEnable() override;
    void OnLateUpdate() override;
    void OnDisable() override;
};
