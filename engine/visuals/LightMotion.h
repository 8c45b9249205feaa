#pragma once
#include <vector>

#include "engine/scene/Object.h"

/// Lets a light wander about the place where it was made, at the same height.
class LightMotion : public Component {
public:
    Vec2 cycleDurationXZ{20};                                                   // seconds for one round
    std::vector<float> movementPathX{0, 1, 0, -1}, movementPathZ{1, 0, -1, 0};  // stops of a round
    Vec2 movementMagnitudeXZ{1};                                                // metres
    Vec2 movementTimeOffsetXZ{0};                                               // shares of a round

    void OnCreate() override { initialPosition = transform.Position(); }
    void OnUpdate() override;

private:
    Vec3 initialPosition{0};
};
