#pragma once
#include <string>

#include "engine/core/Math.h"

class Object;

/// What the hero runs on: pieces with the layer and the tag by which everyone knows them. Each comes switched off, and
/// stands on its object's place.
namespace Arena {
/// The ground, with its top at 0: one thick body, so that nothing falls through or stumbles over a seam.
Object& BuildFloor(const Vec2& size);
/// Something to climb and to stand on; without a model it can't be seen.
Object& BuildBlock(const Vec3& size, const std::string& model = "");
/// A slope that rises forward, to run up.
Object& BuildRamp(const Vec3& size, const std::string& model = "");

/// Everything that data/arenas/NAME.json lists, switched on.
Object& Build(const std::string& name);
}  // namespace Arena
