#pragma once
#include <array>
#include <vector>

#include "engine/picture/Frame.h"
#include "engine/picture/Gl.h"

/// A column around each ground mark; a shader for each shape paints what lies inside.
class Marks {
public:
    ~Marks() { glDeleteVertexArrays(1, &vertexArray); }

    void Begin();
    void Add(const GroundMark& mark);
    bool Empty() const;
    bool Has(GroundMark::Shape shape) const { return !corners[size_t(shape)].empty(); }
    void Draw(GroundMark::Shape shape);

private:
    struct Corner {
        Vec3 at;  // from the mark
        Vec4 place, turn, size, color;
    };

    std::array<std::vector<Corner>, CountOf<GroundMark::Shape>> corners;
    Stream stream;
    GLuint vertexArray = 0;
};
