#pragma once
#include "engine/scene/Object.h"

/// While it is on, the fight behind a panel is darkened, out of focus and without numbers: calm enough to read before
/// it. Once time stands still, its last picture is enough.
class StillFight : public Component {
public:
    void OnEnable() override;
    void OnUpdate() override;
    void OnDisable() override;
};
