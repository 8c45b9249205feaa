/*
 * Feeds a growing circle into an air layer through a Place that each update rewrites and the
 * layer's change reads.
 */
#include "engine/visuals/CorruptionController.h"

#include "engine/time/Time.h"

void CorruptionController::OnEnable() {
    constexpr float Recovers = 2;  // seconds
    // A new Place each time, so a layer that still fades from before keeps its own circle.
    ill = std::make_shared<Place>(transform.Position(), radius);
    const auto poison = [ill = ill](Atmosphere& air) {
        air.corruptCenter = ill->center;
        air.corruptRadius = ill->radius;
    };
    ground = AirLayer(airOrder, poison, Recovers);
}

void CorruptionController::OnUpdate() {
    radius += growSpeed * Time::Delta();
    *ill = {transform.Position(), radius};
}
