#pragma once
#include <span>

#include "engine/picture/Renderer.h"

/// Draws the debug lines of a moment with nothing but the CPU: there is something to see on any machine.
namespace DebugView {
/// The ground's grid and all of `lines`, seen by a camera, as a picture of this size.
void Draw(const CameraView& camera, std::span<const DebugLine> lines, int width, int height, Renderer::Image& image);
}  // namespace DebugView
