#include "engine/picture/Font.h"

#include <ft2build.h>

#include FT_FREETYPE_H

#include <algorithm>

#include "engine/picture/FontFile.h"

namespace {
constexpr char32_t Broken = 0xFFFD;
constexpr float MissingAdvance = 0.5f;

int BytesOf(unsigned char first) {
    if (first < 0x80) return 1;
    if (first >= 0xC2 && first < 0xE0) return 2;
    if (first >= 0xE0 && first < 0xF0) return 3;
    return first >= 0xF0 && first < 0xF5 ? 4 : 0;
}
}  // namespace

char32_t NextLetter(std::string_view utf8, size_t& place) {
    const unsigned char first = static_cast<unsigned char>(utf8[place++]);
    const int bytes = BytesOf(first);
    char32_t code = bytes == 1 ? first : first & (0xFF >> (bytes + 1));
    int read = 1;
    for (; read < bytes && place < utf8.size() && (utf8[place] & 0xC0) == 0x80; read++)
        code = code << 6 | (utf8[place++] & 0x3F);
    return bytes && read == bytes ? code : Broken;
}

std::u32string Letters(std::string_view utf8) {
    std::u32string letters;
    letters.reserve(utf8.size());
    for (size_t i = 0; i < utf8.size();) letters += NextLetter(utf8, i);
    return letters;
}

const Font& Font::Main() {
    static const Font font;
    return font;
}

Font::Font() {
    FontFile file;
    FT_Face face = file.Face();
    if (!face) return;
    const float unit = 1.0f / face->units_per_EM;
    ascent = face->ascender * unit;
    descent = -face->descender * unit;
    lineHeight = face->height * unit;
    common.assign(LastMeasured, MissingAdvance);
    for (char32_t letter = 0; letter < LastMeasured; letter++) {
        const FT_UInt glyph = FT_Get_Char_Index(face, letter);
        if (glyph && FT_Load_Glyph(face, glyph, FT_LOAD_NO_SCALE) == 0)
            common[letter] = float(face->glyph->advance.x) * unit;
    }
}

float Font::Advance(char32_t letter) const {
    return letter < common.size() ? common[letter] : MissingAdvance;
}

void Font::LayCentred(std::string_view utf8, std::vector<Letter>& letters) const {
    constexpr float MiddleOfDigits = 0.35f;
    letters.clear();
    float width = 0;
    for (size_t place = 0; place < utf8.size();) {
        const char32_t letter = NextLetter(utf8, place);
        letters.push_back({letter, {width, -MiddleOfDigits}});
        width += Advance(letter);
    }
    for (Letter& letter : letters) letter.position.x -= width / 2;
}
