#pragma once
#include "engine/scene/Object.h"

/// Turns slowly about the world's vertical axis.
class Rotate : public Component {
public:
    Vec3 angle{0};  // as it stands now, degrees

    void OnStart() override;
    void OnUpdate() override;
};
