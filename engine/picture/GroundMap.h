#pragma once
#include "engine/picture/Gl.h"

/// How far away the ground is, wherever it can be seen: marks are painted on it though figures already stand there.
class GroundMap {
public:
    ~GroundMap() { glDeleteFramebuffers(1, &frame); }

    /// What is drawn from now on is ground: it goes into the view, and its depth in here as well.
    void Begin(const Target& view);
    GLuint Map() const { return map.color; }

private:
    Target map;
    GLuint frame = 0;
};
