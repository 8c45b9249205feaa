#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/picture/Frame.h"

/// Measures text without any picture: layout belongs to the game, drawing letters to the renderer.
class Font {
public:
    /// The one font of the game.
    static const Font& Main();

    float ascent = 0.8f, descent = 0.2f;  // above and below the line
    float lineHeight = 1.2f;

    /// How far the pen moves on after a letter.
    float Advance(char32_t letter) const;
    /// Letters about the middle of their row, as Frame::texts want them, in shares of the letter size. A text that
    /// changes keeps its memory.
    void LayCentred(std::string_view utf8, std::vector<Letter>& letters) const;

private:
    static constexpr char32_t LastMeasured = 0x2200;  // European and Vietnamese letters, signs and currencies

    std::vector<float> common;  // advances

    Font();
};

/// The letter that begins at a place in a UTF-8 text, which moves on behind it; broken bytes become U+FFFD.
char32_t NextLetter(std::string_view utf8, size_t& place);
/// The letters of a UTF-8 text.
std::u32string Letters(std::string_view utf8);
