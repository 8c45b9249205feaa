#pragma once
#include <unordered_map>
#include <vector>

#include "engine/core/Math.h"
#include "engine/picture/FontFile.h"
#include "engine/picture/Gl.h"

/// Letters as pictures of how far each point is from the letter's edge: sharp at any size, bold and outlined for free.
class GlyphAtlas {
public:
    static constexpr int LetterSize = 64;  // pixels of one letter size
    static constexpr int Reach = 14;       // pixels around a letter for its outline
    static constexpr int Side = 2048;

    /// Lengths in shares of the letter size, from the pen's place on the line.
    struct Glyph {
        Vec2 corner{0}, size{0};
        Vec4 part{0};  // of the atlas: left, bottom, right, top; empty for a blank
    };

    ~GlyphAtlas() { Bindings::Delete(texture); }

    const Glyph& Get(char32_t letter);
    /// With everything drawn that was asked for since the last time.
    GLuint Texture();

private:
    FontFile file;
    std::unordered_map<char32_t, Glyph> glyphs;
    std::vector<uint8_t> pixels;
    GLuint texture = 0;
    int penX = 0, penY = 0, rowHeight = 0;
    bool changed = true;

    Glyph Make(char32_t letter);
    Glyph MakeBlock();
};
