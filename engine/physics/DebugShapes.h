#pragma once
#include "engine/physics/Physics.h"

/// What the debug view shows of physics.
namespace DebugShapes {
/// Kept for this frame while queries are shown.
void AddQuery(const Shape& shape, const Vec3& way, bool found);
}  // namespace DebugShapes
