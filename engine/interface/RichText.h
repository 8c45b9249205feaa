#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Math.h"

/// One letter or inline picture of a laid-out text. Lengths are in shares of the text's letter size.
struct RichLetter {
    char32_t code = 0;
    int sprite = -1;  // instead of a letter: one of the text's `sprites`
    Vec2 pen{0};      // on its line; 0, 0 is the top left of the text
    float size = 1;
    float advance = 0;
    int line = 0;
    bool bold = false, italic = false, hasColor = false;
    Color color{1};
};

/// A text with its tags understood and its lines broken.
/// Tags: <color=#ff8a1c>, <size=130%> or <size=50> (units), <b>, <i>, <voffset=0.3em>, <space=-0.4em>, <sprite=coin>.
/// They may stay open; what isn't a tag is shown as it is. A written backslash-n breaks the line like a true one.
struct RichText {
    std::vector<RichLetter> letters;
    std::vector<std::string> sprites;  // as the text names them
    std::vector<float> lineWidths;
    Vec2 size{0};

    /// `width` is where lines break, in shares of the letter size; 0: only where the text says so.
    static RichText Lay(std::string_view text, float width, float unitsPerLetterSize, bool hasTags = true);
};
