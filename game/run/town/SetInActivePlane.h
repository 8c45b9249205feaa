#pragma once
#include <cstdint>

#include "engine/scene/Object.h"

/// A plane below the world, wherever the hero is: what falls into it from some layers is switched off, and so free
/// again for the next throw.
class SetInActivePlane : public Component {
public:
    const uint32_t allowedLayers;

    /// For all that heroes and enemies throw.
    static Object& Build();

    explicit SetInActivePlane(uint32_t allowedLayers) : allowedLayers(allowedLayers) {}

    void OnPhysicsStep() override;
    void OnTriggerEnter(Collider& other) override;
};
