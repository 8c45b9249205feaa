#pragma once
#include <string>
#include <string_view>

#include "engine/visuals/ModelRenderer.h"
#include "engine/visuals/Shapes.h"

/// What stages are furnished with.
namespace Scenery {
/// A baked model, alive if it has clips. At a yaw of 180 it faces the camera.
ModelRenderer& Put(const std::string& model, const Vec3& place, float yaw = 0, float size = 1);
/// Words that stand in the world.
WorldLabel& Write(std::string_view words, const Vec3& place, float size = 0.34f);
/// Rows of slabs over dark earth, wide enough for any window.
void LayFloor();
}  // namespace Scenery
