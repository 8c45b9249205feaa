#pragma once
#include <array>

#include "game/core/Singleton.h"

/// Knows where the hero was half a second ago: there goes who flies after him.
class HeroTrail : public Singleton<HeroTrail> {
public:
    static Vec3 Place();

    void OnStart() override;
    void OnPhysicsStep() override;

private:
    std::array<Vec3, 25> places{};  // one for each step of physics
    size_t oldest = 0;
};
