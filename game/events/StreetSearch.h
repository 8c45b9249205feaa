#pragma once
#include <optional>

#include "engine/core/Math.h"

/// Looks for a free place on the street, in ever wider circles around where the hero is as it begins. What stands in
/// the town still counts while an event hides it: it will be there again when the loot is. An attempt casts many rays,
/// so whoever searches makes one in each frame.
class StreetSearch {
public:
    struct Wish {
        float radius = 39, nearest = 20;  // metres from the hero: where it begins, and at least
        float clearance = 6;
        float firstAngle = 0;  // degrees
    };

    explicit StreetSearch(const Wish& wish);

    bool IsOver() const;
    std::optional<Vec3> Try();

private:
    Wish wish;
    Vec3 hero;
    int attempt = 0;
};
