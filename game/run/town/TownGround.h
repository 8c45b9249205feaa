#pragma once
#include <memory>
#include <vector>

#include "game/run/town/Pavement.h"

/// The ground of all tiles, patch by patch. One is laid when it comes into view and forgotten some time after it left;
/// whoever comes back finds it as it was.
class TownGround {
public:
    static constexpr int Patches = 10;  // along each side of a tile

    explicit TownGround(Pavement pavement) : pavement(std::move(pavement)) {}
    float Side() const { return pavement.Size().x; }
    /// The nearest patch to a place on a tile.
    glm::ivec2 PatchAt(const Vec3& place) const;
    StillFigures Patch(const Mat4& tile, const glm::ivec2& patch, int layer);

private:
    struct Laid {
        Mat4 tile;
        glm::ivec2 patch;
        std::shared_ptr<std::vector<Figure>> figures;
        uint32_t asked;  // how many patches had been asked for, when it last was
    };

    Pavement pavement;
    std::vector<Laid> laid;
    uint32_t asked = 0;

    Laid& FindRoom();
    void Lay(Laid& place, int layer) const;
};
