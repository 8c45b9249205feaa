#pragma once
#include <vector>

#include "engine/scene/Object.h"

class Trail;

/// Stands where another object stood a moment ago, as an after-image does. It switches itself off when that one goes
/// away.
class PhantomFollower : public Component {
public:
    Ref<Object> target;
    Vec3 offsetDirection{0};  // as the target sees it
    float delay = 0;          // seconds

    void OnCreate() override;
    void OnEnable() override;
    void OnLateUpdate() override;

private:
    struct Snapshot {
        double time = 0;
        Vec3 position{0};
        Quat rotation{NoTurn};
        Vec3 scale{1};
    };

    std::vector<Trail*> trails;
    std::vector<Snapshot> history;  // oldest first
    Snapshot lastAppliedSnap;
    bool hasStarted = false;
};
