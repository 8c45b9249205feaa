#pragma once
#include <string_view>
#include <vector>

#include "engine/core/Math.h"

/// A value that a key of a clip names.
struct PoseKnot {
    float time = 0;  // 0 to 1 over the clip
    Vec4 value{0};
    std::string_view ease;  // how it is reached; empty: smoothly through the neighbours
};

/// The course of one value through a clip. It rests at each turning point, so nothing runs past a pose by itself.
class PoseCurve {
public:
    PoseCurve() = default;
    PoseCurve(std::vector<PoseKnot> knots, bool loops);

    Vec4 At(float time) const;

    /// The ease of that name for the life of the program; empty if there is none.
    static std::string_view FindEase(std::string_view name);

private:
    std::vector<PoseKnot> knots;
    bool loops = false;

    PoseKnot Wrapped(int index) const;
    Vec4 Slope(int index) const;
};
