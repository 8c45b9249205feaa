#pragma once
#include "engine/scene/Transform.h"

/// An enemy's stand-in for a simulated body: he stops nobody, and hundreds of him cost little. The states and the
/// controller choose the velocity, the scheduler moves him by it in every frame.
struct EnemyPhysicsBody {
    Transform& transform;
    Vec3 velocity{0};
    bool isKinematic = false;  // a state leads: neither gravity nor knockback touch the velocity

    Vec3 Horizontal() const { return Flat(velocity); }
    void StopHorizontally() {
        if (!isKinematic) velocity = {0, velocity.y, 0};
    }
    void Stop() {
        if (!isKinematic) velocity = Zero;
    }
};
