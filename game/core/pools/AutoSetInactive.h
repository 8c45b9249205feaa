#pragma once
#include "engine/scene/Object.h"

/// Switches its own object off a fixed time after it was switched on.
class AutoSetInactive : public Component {
public:
    float activeDuration = 3;  // seconds of game time

    void OnEnable() override { timer = 0; }
    void OnUpdate() override;

private:
    float timer = 0;
};
