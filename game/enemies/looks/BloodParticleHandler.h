#pragma once
#include "engine/scene/Object.h"

/// Drops of a splash beside it leave stains where they land.
class BloodParticleHandler : public Component {
public:
    void OnCreate() override;
    void OnEnable() override;

private:
    int left = 0;  // stains of this splash

    void Land(const Vec3& place, float seconds);
};
