#pragma once
#include "engine/picture/Materials.h"
#include "engine/picture/Quality.h"

/// Where a camera's finished picture goes.
struct PictureCanvas {
    Target* target;  // none: the window
    int width, height;

    /// Its part from left and bottom to right and top, 0 to 1 each.
    void Bind(const Vec4& part) const;
};

/// Turns the light that a camera caught into a picture: glow, outlines, tone, and effects one after another.
class Darkroom {
public:
    Darkroom(ShaderLibrary& shaders, Materials& materials) : shaders(shaders), materials(materials) {}

    void Develop(const CameraView& camera, const Target& light, const QualityStep& quality,
                 const PictureCanvas& canvas);

private:
    static constexpr int MostGlows = 5;

    ShaderLibrary& shaders;
    Materials& materials;
    Target glows[MostGlows], glow, steps[2];

    void CollectGlow(const Target& light, bool inSoftware);
    static void Spread(Program& program, const Target& from, float share);
    void MakePositive(const CameraView& camera, const Target& light, const QualityStep& quality);
    void RunEffects(const CameraView& camera, const PictureCanvas& canvas);
    Target& Step(int number, const Target& like);
};
