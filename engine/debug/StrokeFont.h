#pragma once
#include <string_view>

#include "engine/core/Math.h"

/// Letters made of lines, for texts where no font can be drawn.
namespace StrokeFont {
constexpr float Advance = 0.9f;  // from letter to letter, in shares of a letter's height

/// Strokes of a letter: points on a grid 4 wide and 6 high, two digits each; a blank lifts the pen.
std::string_view Strokes(char letter);

/// Calls `draw(Vec2 from, Vec2 to)` for each stroke. A letter is 1 high and stands on the line at x = 0.
template <class Draw>
void ForEachStroke(char letter, Draw&& draw) {
    const std::string_view strokes = Strokes(letter);
    const auto point = [&](size_t i) { return Vec2(strokes[i] - '0', strokes[i + 1] - '0') / 6.0f; };
    for (size_t i = 0; i + 3 < strokes.size(); i += 2) {
        if (strokes[i + 2] == ' ') i += 3;
        draw(point(i), point(i + 2));
    }
}
}  // namespace StrokeFont
