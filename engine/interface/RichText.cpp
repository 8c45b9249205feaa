#include "engine/interface/RichText.h"

#include <algorithm>
#include <optional>

#include "engine/core/Text.h"
#include "engine/picture/Font.h"

namespace {
constexpr float BoldWidens = 0.05f;  // in shares of the letter size

/// What the tags around a letter say of it.
struct Style {
    std::vector<Color> colors;
    std::vector<float> sizes, rises;
    int bold = 0, italic = 0;

    void Begin() {
        colors.clear();
        sizes.assign(1, 1);
        rises.assign(1, 0);
        bold = italic = 0;
    }
};

std::optional<SignShape> SignCalled(std::string_view name) {
    constexpr std::string_view Names[] = {"arrow", "star", "tick", "padlock", "film", "gear", "pause"};
    const auto found = std::ranges::find(Names, name);
    if (found == std::end(Names)) return {};
    return SignShape(found - Names);
}

/// Reads a text from tag to tag.
class TagReader {
public:
    TagReader(RichText& text, float unitsPerLetterSize) : laid(text), unitsPerLetterSize(unitsPerLetterSize) {
        style.Begin();
    }

    void Read(std::string_view text) {
        for (size_t i = 0; i < text.size();) {
            const size_t end = text[i] == '<' ? text.find('>', i) : text.npos;
            if (end != text.npos && Apply(text.substr(i + 1, end - i - 1))) {
                i = end + 1;
            } else if (text.substr(i, 2) == "\\n") {
                Put(U'\n');
                i += 2;
            } else {
                Put(NextLetter(text, i));
            }
        }
    }

    void ReadPlain(std::string_view text) {
        for (size_t i = 0; i < text.size();) Put(NextLetter(text, i));
    }

private:
    static inline Style style;  // one text is read at a time; the next one uses the same memory

    RichText& laid;
    float unitsPerLetterSize;

    void Put(char32_t code) {
        RichLetter letter = Styled();
        letter.code = code;
        const float widened = letter.bold ? BoldWidens : 0;
        letter.advance = code == U'\n' ? 0 : (Font::Main().Advance(code) + widened) * letter.size;
        laid.letters.push_back(letter);
    }

    RichLetter Styled() const {
        RichLetter letter;
        letter.size = style.sizes.back();
        letter.pen.y = style.rises.back() * letter.size;
        letter.bold = style.bold > 0;
        letter.italic = style.italic > 0;
        letter.hasColor = !style.colors.empty();
        if (letter.hasColor) letter.color = style.colors.back();
        return letter;
    }

    static std::optional<float> Number(std::string_view text, std::string_view unit) {
        if (!text.ends_with(unit)) return {};
        return ParseReal(text.substr(0, text.size() - unit.size()));
    }

    static std::optional<Color> ColorCalled(std::string_view text) {
        char hex[10] = {};
        if (!text.starts_with('#') || text.size() >= sizeof hex) return {};
        text.copy(hex, text.size());
        return Hex(hex);
    }

    template <class T>
    static void Close(std::vector<T>& open, size_t atLeast) {
        if (open.size() > atLeast) open.pop_back();
    }

    bool Apply(std::string_view tag) {
        const size_t equals = tag.find('=');
        const std::string_view name = tag.substr(0, equals);
        const std::string_view value = equals == tag.npos ? std::string_view() : tag.substr(equals + 1);
        if (name == "b") return ++style.bold;
        if (name == "i") return ++style.italic;
        if (name == "/b") return style.bold = std::max(style.bold - 1, 0), true;
        if (name == "/i") return style.italic = std::max(style.italic - 1, 0), true;
        if (name == "/color") return Close(style.colors, 0), true;
        if (name == "/size") return Close(style.sizes, 1), true;
        if (name == "/voffset") return Close(style.rises, 1), true;
        if (name == "color") {
            const auto color = ColorCalled(value);
            if (color) style.colors.push_back(*color);
            return color.has_value();
        }
        if (name == "size") {
            const auto share = Number(value, "%"), units = Number(value, "");
            if (!share && !units) return false;
            style.sizes.push_back(share ? *share / 100 : *units / unitsPerLetterSize);
            return true;
        }
        const auto lengths = Number(value, "em");
        if (name == "voffset" && lengths) {
            style.rises.push_back(*lengths);
            return true;
        }
        if (name == "space" && lengths) {
            RichLetter gap = Styled();
            gap.code = U' ';
            gap.advance = *lengths * gap.size;
            laid.letters.push_back(gap);
            return true;
        }
        return ApplyPicture(name, value);
    }

    bool ApplyPicture(std::string_view name, std::string_view value) {
        RichLetter picture = Styled();
        picture.advance = picture.size;
        if (name == "sign") picture.sign = SignCalled(value).value_or(SignShape::None);
        if (name == "sprite" && !value.empty()) {
            picture.sprite = int(laid.sprites.size());
            laid.sprites.push_back(value);
        }
        if (picture.sprite < 0 && picture.sign == SignShape::None) return false;
        laid.letters.push_back(picture);
        return true;
    }
};
}  // namespace

void RichText::Lay(std::string_view text, float width, float unitsPerLetterSize, bool hasTags) {
    letters.clear();
    sprites.clear();
    TagReader reader(*this, unitsPerLetterSize);
    hasTags ? reader.Read(text) : reader.ReadPlain(text);
    BreakLines(width);
    PlaceLetters();
}

/// Each ends at its own break, or before the word that no longer fits.
void RichText::BreakLines(float width) {
    ends.clear();
    size_t lastGap = 0;  // just behind the line's last blank, 0: none yet
    size_t first = 0;
    float x = 0;
    for (size_t i = 0; i < letters.size(); i++) {
        const RichLetter& letter = letters[i];
        if (letter.code == U'\n') {
            ends.push_back(i + 1);
        } else if (width > 0 && x + letter.advance > width && letter.code != U' ' && i > first) {
            ends.push_back(lastGap > first ? lastGap : i);
            i = ends.back() - 1;
        } else {
            x += letter.advance;
            if (letter.code == U' ') lastGap = i + 1;
            continue;
        }
        first = ends.back();
        x = 0;
    }
    ends.push_back(letters.size());
}

void RichText::PlaceLetters() {
    const Font& font = Font::Main();
    lineWidths.clear();
    size = Vec2(0);
    size_t next = 0;
    for (size_t line = 0; line < ends.size(); line++) {
        float tallest = next < ends[line] ? 0 : 1;
        for (size_t i = next; i < ends[line]; i++) tallest = std::max(tallest, letters[i].size);
        float pen = 0, widest = 0;
        for (; next < ends[line]; next++) {
            RichLetter& letter = letters[next];
            letter.pen = {pen, letter.pen.y - size.y - font.ascent * tallest};
            letter.line = int(line);
            pen += letter.advance;
            if (letter.code != U' ' && letter.code != U'\n') widest = pen;
        }
        lineWidths.push_back(widest);
        size.x = std::max(size.x, widest);
        size.y += font.lineHeight * tallest;
    }
}
