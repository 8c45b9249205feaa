/*
 * Works out tiling and offset of both cloud layers from the clock and writes them into the air.
 */
#include "engine/visuals/LightCookieMotion.h"

#include <cmath>

#include "engine/core/Curve.h"
#include "engine/time/Time.h"
#include "engine/visuals/Visual.h"

Vec4 CookieLayer::At(double now) const {
    const auto way = [&](const std::vector<float>& path, int axis) {
        // Only the fraction counts below: a share of 0.7 and an offset of 0.6 make 1.3, read at
        // 0.3.
        const float share = ShareOfCycle(now, cycleDurationUV[axis]) + movementTimeOffsetUV[axis];
        return Along(path, share - std::floor(share)) * movementMagnitudeUV[axis] + texOffsetUV[axis];
    };
    return {texTilingUV, way(movementPathU, 0), way(movementPathV, 1)};
}

void LightCookieMotion::Hurry(float times) {
    const double now = Time::Now();
    for (CookieLayer* layer : {&layer1, &layer2}) {
        for (int axis = 0; axis < 2; axis++) {
            float& cycle = layer->cycleDurationUV[axis];
            const float before = ShareOfCycle(now, cycle);
            cycle /= times;
            // Makes up for the jump in the share: if it goes from 0.25 to 0.5, the offset drops by
            // 0.25 and their sum stays.
            layer->movementTimeOffsetUV[axis] += before - ShareOfCycle(now, cycle);
        }
    }
}

void LightCookieMotion::OnUpdate() {
    Atmosphere& air = Visuals::Air();
    air.firstClouds = layer1.At(Time::Now());
    air.secondClouds = layer2.At(Time::Now());
}
