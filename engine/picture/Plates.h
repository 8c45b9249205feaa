#pragma once
#include <vector>

#include "engine/picture/Frame.h"
#include "engine/picture/GlyphAtlas.h"
#include "engine/picture/Sprites.h"

/// The interface and text in the world as triangles: a run of vertices for each picture or shader in use.
class Plates {
public:
    struct Run {
        int texture = -1, material = -1;  // of the frame
        bool areSigns = false;            // their shader is costly, and nothing else needs it
        int first = 0, count = 0;         // indices
    };

    explicit Plates(GlyphAtlas& letters) : letters(letters) {}

    void Begin(const Facing& facing);
    void Add(const Frame& frame, const WorldText& text);
    /// `toScreen` leads from the panel's units to clip space.
    void Add(const Frame& frame, const Panel& panel, const Mat4& toScreen);
    const std::vector<Run>& Runs() const { return runs; }
    void Upload();
    /// Right after it, one run after the other.
    void Draw(const Run& run) const;

private:
    struct Vertex {
        Vec4 place;
        Vec4 at;     // in the picture; from the middle of the plate
        Vec4 box;    // half sides, round, edge width
        Vec4 style;  // kind, boldness or fill angle, grey, corners of a rounded mask
        uint32_t color, edge;
        Vec4 cut{0};  // in that mask
    };

    GlyphAtlas& letters;
    const Frame* frame = nullptr;  // whose panels are being added
    Facing facing;
    std::vector<Vertex> vertices;
    std::vector<uint32_t> indices;
    std::vector<Run> runs;
    Stream vertexStream{GL_ARRAY_BUFFER}, indexStream{GL_ELEMENT_ARRAY_BUFFER};
    GLuint vertexArray = 0;

    void AddQuad(const Quad& quad, const Mat4& toScreen);
    void AddLetter(const Quad& quad, const Mat4& toScreen, bool outline);
    void AddCut(const Quad& quad, const Mat4& toScreen, const Vec4& box, Vec4 style, const Vec2& shades);
    void Finish(int corners, const Run& wanted);
};
