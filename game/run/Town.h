#pragma once
#include <vector>

#include "engine/visuals/StillLife.h"

class Json;

/// How an arena looks where nobody stumbles: slabs and streets, what lies and grows on them, and what stands around.
class Town : public StillLife {
public:
    /// Covers a floor and its surroundings. The arena's data say at which z it has "streets", from left to right, and
    /// at which x people used to cross them ("crossings").
    void Build(const Vec2& size, const Json& arena);

private:
    std::vector<float> streets, crossings;

    void LayEarth(const Vec2& size);
    void LayTile(const Vec3& place);
    void Litter(const Vec2& size);
    void Surround(const Vec2& size);
    void Line(const Vec3& middle, float length, float turn);
    bool IsOnStreet(float z) const;
};
