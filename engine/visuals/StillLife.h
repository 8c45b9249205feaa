#pragma once
#include <string>

#include "engine/visuals/Visual.h"

/// Models that never move, such as a floor with all that lies on it: no piece needs an object, and frames share them.
class StillLife : public Visual {
public:
    /// Somewhere in the world, as ground at first. The piece can be changed until it is shown.
    Figure& Put(const std::string& model, const Vec3& place, float yaw = 0, float scale = 1);
    void Put(const std::vector<Figure>& more);
    void Show(Frame& frame) const override;

private:
    std::vector<Figure> pieces;
    mutable StillFigures shown;  // the renderer may still read it when pieces are added
};
