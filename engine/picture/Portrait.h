#pragma once
#include <string>
#include <string_view>

#include "engine/picture/Frame.h"

/// Pictures of single models for buttons, cards and texts. The renderer takes each once, when it is first shown.
namespace Portrait {
constexpr float Lens = 20;         // degrees
constexpr float Outline = 0.045f;  // in shares of the picture, as the margin around it

/// Turned so that one knows it at a glance, with a thick outline on a clear ground.
TexturePointer Of(std::string_view model);
/// The head alone, which is an icon for whoever has one. The rest of him leaves the picture at its lower edge.
TexturePointer HeadOf(std::string_view model);

/// How a model sits for its picture.
struct Sitting {
    Quat turn{NoTurn};
    Vec3 middle{0};      // of what is shown, once it is turned
    float size = 1;      // metres from edge to edge
    float distance = 1;  // of the eye
};
Sitting SittingOf(const Model& model, bool showsHead = false);

/// What the renderer draws to take one.
Frame Studio(const TexturePointer& portrait);
}  // namespace Portrait
