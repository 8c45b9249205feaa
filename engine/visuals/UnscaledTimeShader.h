#pragma once
#include "engine/scene/Object.h"

/// Lets the particles beside it fly on while game time is slow or stands.
class UnscaledTimeShader : public Component {
public:
    float time_Multiplier = 1;

    void OnStart() override;
};
