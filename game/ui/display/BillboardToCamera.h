#pragma once
#include "engine/scene/Object.h"

/// Turns its object to face the camera after every frame, and can hold it above a target.
class BillboardToCamera : public Component {
public:
    Ref<Object> followTarget;
    Vec3 positionOffset{0, 2, 0};
    bool invertForward = true;  // its back to the camera: what is written on it reads the right way round
    bool keepUpright = true;
    Vec3 rotationOffset{0};  // degrees

    void SetFollowTarget(Object* newTarget, const Vec3& newOffset) {
        followTarget = newTarget;
        positionOffset = newOffset;
    }
    void OnLateUpdate() override;
};
