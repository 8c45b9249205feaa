#pragma once
#include "engine/physics/Shape.h"

/// What the debug view shows of physics.
namespace DebugShapes {
void AddQuery(const Shape& shape, const Vec3& way, bool found);
}  // namespace DebugShapes
