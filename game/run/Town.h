#pragma once
#include <vector>

#include "engine/visuals/StillLife.h"

/// How an arena looks where nobody stumbles: slabs and streets, what lies and grows on them, and what stands around.
class Town : public StillLife {
public:
    std::vector<float> streets;    // at which z they run, from left to right
    std::vector<float> crossings;  // at which x people used to cross them

    /// Covers a floor and its surroundings.
    void Build(const Vec2& size);

private:
    void LayEarth(const Vec2& size);
    void LayTile(const Vec3& place);
    void Litter(const Vec2& size);
    void Surround(const Vec2& size);
    void Line(const Vec3& middle, float length, float turn);
    bool IsOnStreet(float z) const;
};
