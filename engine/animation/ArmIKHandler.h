#pragma once
#include "engine/scene/Object.h"

/// Lets a second hand follow a gun, in the hold that it had at first.
class ArmIKHandler : public Component {
public:
    Ref<Object> gunTransform, handTransform;
    Ref<Object> gunTargetTransform;  // whose way the gun looks

    void OnStart() override;
    void OnLateUpdate() override;

private:
    Quat handToGunRotation{NoTurn};
    Vec3 handToGunPosition{0};
};
