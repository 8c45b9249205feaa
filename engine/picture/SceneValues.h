#pragma once
#include "engine/picture/Frame.h"

/// What is the same for everything that one camera draws, laid out as the shaders' uniform block.
struct SceneValues {
    using vec2 = Vec2;
    using vec3 = Vec3;
    using vec4 = Vec4;
    using mat4 = Mat4;
    static constexpr int MostLamps = 16;

#include "engine/picture/shaders/scene_values.glsl"

    /// For a view of some pixels and a shadow map with so many texels along its sides; 0: no shadows.
    static SceneValues Of(const Frame& frame, const CameraView& camera, const Mat4& viewProjection, const Vec2& pixels,
                          int shadowTexels);
};
