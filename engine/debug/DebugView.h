#pragma once
#include "engine/picture/Renderer.h"

/// Draws the debug lines of a frame with nothing but the CPU: there is something to see on any machine.
namespace DebugView {
void Draw(const Frame& frame, Renderer::Image& image);
/// One line a metre around the point of the ground that a camera looks at.
std::vector<DebugLine> Grid(const CameraView& camera);
}  // namespace DebugView
