#pragma once
#include <string>

#include "engine/picture/Frame.h"

/// Pictures of single models for buttons, cards and texts. The renderer takes each once, when it is first shown.
namespace Portrait {
/// Turned so that one knows it at a glance, with a thick outline on a clear ground.
TexturePointer Of(const std::string& model);
/// What the renderer draws to take one.
Frame Studio(const TexturePointer& portrait);
}  // namespace Portrait
