#pragma once
#include "engine/core/Math.h"

class Object;

/// Light that climbs over a figure and sparks that rise from it: he is more than others of his kind.
namespace Energy {
inline constexpr float Usual = 0.3f;  // hit flashes and faces stay readable
inline constexpr Color Elite{0.25f, 0.95f, 0.85f, Usual}, Mutant{0.70f, 0.35f, 1, Usual}, Rage{1, 0.30f, 0.85f, Usual};

/// Alpha: how strong. Whoever has some already takes on the new light.
void Charge(Object& figure, const Color& light);
void Drain(Object& figure);
}  // namespace Energy
