#pragma once
#include <array>
#include <span>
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
    /// The textures of all marks that show one, and each of these marks alone.
    const std::vector<int>& Pictures() const { return pictures; }
    void DrawPicture(size_t number);

private:
    struct Corner {
        Vec3 at;  // from the mark
        Vec4 place, turn, size, color;
    };

    std::array<std::vector<Corner>, CountOf<GroundMark::Shape>> corners;
    std::vector<int> pictures;
    Stream stream;
    GLuint vertexArray = 0;

    void Draw(std::span<const Corner> list);
};
