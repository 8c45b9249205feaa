#pragma once
#include <vector>

#include "engine/picture/Frame.h"
#include "engine/picture/Gl.h"

/// A box around each ground mark; the shader paints what lies inside.
class Marks {
public:
    ~Marks() { glDeleteVertexArrays(1, &vertexArray); }

    void Begin() { corners.clear(); }
    void Add(const GroundMark& mark);
    bool Empty() const { return corners.empty(); }
    void Draw();

private:
    struct Corner {
        Vec3 at;
        Vec4 place, turn, size, color;
    };

    std::vector<Corner> corners;
    Stream stream;
    GLuint vertexArray = 0;
};
