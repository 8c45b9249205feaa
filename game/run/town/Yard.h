#pragma once
#include "engine/visuals/StillLife.h"
#include "game/run/town/Pavement.h"

/// How a yard looks where nobody stumbles: the ground, and what stands around it.
class Yard : public StillLife {
public:
    /// Covers a floor and its surroundings.
    void Build(const StreetMap& map);

private:
    void Surround(const Vec2& size);
    void Line(const Vec3& middle, float length, float turn);
};
