#pragma once
#include "engine/scene/Object.h"

/// What makes an enemy the boss until the real ones come: he shows himself first, and only then the fight begins.
class BossStandIn : public Component {
public:
    void OnEnable() override;

private:
    Routine Enter();
};
