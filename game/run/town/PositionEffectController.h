#pragma once
#include <vector>

#include "engine/scene/Object.h"

/// Sinks things below their places. Each rises the first time that the hero comes near, and stays up.
class PositionEffectController : public Component {
public:
    Ref<Object> player;
    std::vector<Ref<Object>> allPositionalObjects;
    float activationDistance = 5;  // metres on the ground
    float hiddenYOffset = -10;
    float riseSpeed = 5;  // share of the rest of its way that each goes in a second

    void OnStart() override;
    void OnUpdate() override;

private:
    /// Finds those that are to rise.
    struct PositionEffectJob {
        Vec3 playerPos;
        float activationDistanceSqr;
        const std::vector<Vec3>& originalPositions;
        std::vector<uint8_t>& activatedFlags;

        void Execute(size_t index) const;
    };

    std::vector<Vec3> originalPositions, currentPositions;
    std::vector<uint8_t> activatedFlags;  // who is on his way up

    Routine ScheduleUpdateJob();
};
