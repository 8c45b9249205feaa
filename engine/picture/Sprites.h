#pragma once
#include <vector>

#include "engine/picture/Frame.h"
#include "engine/picture/Gl.h"

/// Where a camera stands and looks, as everything flat that turns towards it needs to know.
struct Facing {
    Mat4 viewProjection{1};
    Vec3 eye{0}, right{Right}, up{Up}, forward{Forward};
    bool orthographic = false;

    Vec3 ToEye(const Vec3& from) const { return orthographic ? -forward : Normalize(eye - from); }
};

/// Particles, lines and trails of one camera as a single draw, the farthest first.
class Sprites {
public:
    void Begin(const Facing& facing);
    void Add(const Particle& particle);
    void Add(const Frame& frame, const Ribbon& ribbon);
    void Add(const DebugLine& line);
    bool Empty() const { return indices.empty(); }
    void Draw();

private:
    struct Vertex {
        Vec4 place, shape, color;
    };
    /// One of them, as a part of the indices.
    struct Piece {
        float away;
        size_t first, count;
    };

    Facing facing;
    Vec4 clipRight{0}, clipUp{0};
    std::vector<Vertex> vertices;
    std::vector<uint32_t> indices, sorted;
    std::vector<Piece> pieces;
    Stream vertexStream{GL_ARRAY_BUFFER}, indexStream{GL_ELEMENT_ARRAY_BUFFER};
    GLuint vertexArray = 0;

    void Finish(const Vec3& middle);
    void Square(const Vec4& middle, const Vec4& across, const Vec4& along, const Vec4& shape, const Vec4& color);
};
