#pragma once
#include <string_view>
#include <vector>

#include "engine/core/Math.h"
#include "engine/picture/Frame.h"

/// One letter, inline picture or sign of a laid-out text. Lengths are in shares of the text's letter size.
struct RichLetter {
    char32_t code = 0;
    int sprite = -1;                   // instead of a letter: one of the text's `sprites`
    SignShape sign = SignShape::None;  // or a sign
    Vec2 pen{0};                       // on its line; 0, 0 is the top left of the text
    float size = 1;
    float advance = 0;
    int line = 0;
    bool bold = false, italic = false, hasColor = false;
    Color color{1};
};

/// A text with its tags understood and its lines broken.
/// Tags: <color=#ff8a1c>, <size=130%> or <size=50> (units), <b>, <i>, <voffset=0.3em>, <space=-0.4em>, <sprite=coin>,
/// <sign=film> (arrow, star, tick, padlock, film, gear, pause).
/// They may stay open; what isn't a tag is shown as it is. A written backslash-n breaks the line like a true one.
class RichText {
public:
    std::vector<RichLetter> letters;
    std::vector<std::string_view> sprites;  // as the text names them; they end with it
    std::vector<float> lineWidths;
    Vec2 size{0};

    /// `width` is where lines break, in shares of the letter size; 0: only where the text says so.
    /// Laid again and again, it keeps its memory.
    void Lay(std::string_view text, float width, float unitsPerLetterSize, bool hasTags = true);

private:
    std::vector<size_t> ends;  // of the lines

    void BreakLines(float width);
    void PlaceLetters();
};
