#pragma once
#include "engine/scene/Object.h"

/// What makes the lava hurt: who hops through it gets away unburnt, who stays burns all the time.
class LavaBehavior : public Component {
public:
    float enterDelay = 0.5f, damageInterval = 0.15f;  // seconds
    float damagePercent = 0.05f;                      // share of his whole health

    void OnPhysicsStep() override;

private:
    float stayTimer = 0, damageTimer = 0;
};
