#pragma once
#include <memory>

#include "engine/visuals/AirLayer.h"
#include "engine/visuals/Visual.h"

/// Poisons the ground around its object, ever farther. Switched off, it lets the ground recover.
class CorruptionController : public Component {
public:
    float radius = 0;     // metres
    float growSpeed = 2;  // metres a second

    /// Among all that lies over the air, as an AirLayer.
    explicit CorruptionController(int airOrder) : airOrder(airOrder) {}

    void OnEnable() override;
    void OnUpdate() override;
    void OnDisable() override { ground.Lift(); }

private:
    struct Place {
        Vec3 center{0};
        float radius = 0;
    };

    const int airOrder;
    std::shared_ptr<Place> ill;  // shared with the air, which may keep it longer than this lives
    AirLayer ground;
};
