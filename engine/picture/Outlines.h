#pragma once
#include "engine/picture/Crowd.h"
#include "engine/picture/ShaderLibrary.h"

/// Lines around the figures of a crowd, drawn by blowing them up.
class Outlines {
public:
    Outlines(ShaderLibrary& shaders, Crowd& crowd) : shaders(shaders), crowd(crowd) {}

    /// The thin dark line that all figures have.
    void PaintThin();
    /// Those that a figure asks for, each in a colour and width of its own.
    void PaintOwn(const CameraView& camera);

private:
    ShaderLibrary& shaders;
    Crowd& crowd;

    Program& Use(const Crowd::Batch& batch, float width, const Vec4& color);
};
