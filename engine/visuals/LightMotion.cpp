/*
 * Works out the light's place anew from the clock and its first position on each update, so no
 * error adds up from frame to frame.
 */
#include "engine/visuals/LightMotion.h"

#include "engine/core/Curve.h"
#include "engine/time/Time.h"

void LightMotion::OnUpdate() {
    const auto wander = [](const std::vector<float>& path, float cycle, float offset) {
        return Around(path, ShareOfCycle(Time::Now(), cycle) + offset);
    };
    const float x = wander(movementPathX, cycleDurationXZ.x, movementTimeOffsetXZ.x);
    const float z = wander(movementPathZ, cycleDurationXZ.y, movementTimeOffsetXZ.y);
    transform.SetPosition(initialPosition + Vec3(x * movementMagnitudeXZ.x, 0, z * movementMagnitudeXZ.y));
}
