#pragma once
#include <string_view>
#include <vector>

#include "engine/picture/Frame.h"

/// Lines and texts in the world for developers' eyes. Each lasts for the frame or the physics step that drew it.
/// While nobody looks, a call costs nothing but itself.
namespace DebugDraw {
inline constexpr Color Green{0.35f, 0.95f, 0.45f, 1}, Red{1, 0.35f, 0.3f, 1}, Blue{0.4f, 0.65f, 1, 1},
    Yellow{1, 0.85f, 0.3f, 1}, White{1, 1, 1, 1};

bool IsOn();
void SetOn(bool on);

void Line(const Vec3& from, const Vec3& to, const Color& color = Green);
/// A line with a tip.
void Arrow(const Vec3& from, const Vec3& to, const Color& color = Green);
/// `pose` may turn the box.
void Box(const Mat4& pose, const Vec3& size, const Color& color = Green);
void Box(const Bounds& box, const Color& color = Green);
void Sphere(const Vec3& center, float radius, const Color& color = Green);
/// Faces the camera, with its middle at a point. Letters are `size` metres high.
void Write(const Vec3& center, std::string_view text, const Color& color = White, float size = 0.3f);

/// All that is to be seen now, texts included, for a camera that is turned like this.
std::vector<DebugLine> Lines(const Quat& camera);
}  // namespace DebugDraw
