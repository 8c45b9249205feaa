#pragma once
#include <vector>

#include "tools/bake/Recipe.h"

/// A value that moves over time: a number, {from, to} over the whole length, or {seconds, value, seconds, value, ...}.
class SoundCurve {
public:
    /// Even steps in a straight line suit loudness, even steps in octaves suit pitch.
    enum class Steps { Straight, Octaves };

    SoundCurve(float value = 0) : points{{0, value}} {}
    /// The curve of a field of a recipe.
    SoundCurve(const RecipeValue& table, const std::string& field, float otherwise, Steps steps);

    float At(float seconds, float length) const;
    bool IsSet() const { return points.size() > 1 || points[0].value != 0; }

private:
    struct Point {
        float seconds, value;
    };
    std::vector<Point> points;
    bool overWholeLength = false;
    Steps steps = Steps::Straight;
};
