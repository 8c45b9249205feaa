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
    std::vector<float> sizes{1};
    std::vector<float> rises{0};
    int bold = 0, italic = 0;
};

/// Reads a text from tag to tag.
class TagReader {
public:
    std::vector<RichLetter> letters;
    std::vector<std::string> sprites;

    TagReader(float unitsPerLetterSize) : unitsPerLetterSize(unitsPerLetterSize) {}

    void Read(std::string_view text) {
        std::string plain;
        for (size_t i = 0; i < text.size();) {
            if (text[i] == '<') {
                const size_t end = text.find('>', i);
                if (end != std::string_view::npos) {
                    // Letters before the tag still wear the old style.
                    Put(plain);
                    plain.clear();
                    if (Apply(text.substr(i + 1, end - i - 1))) {
                        i = end + 1;
                        continue;
                    }
                }
            }
            if (text.substr(i, 2) == "\\n") {
                plain += '\n';
                i += 2;
                continue;
            }
            plain += text[i++];
        }
        Put(plain);
    }

    void Put(std::string_view plain) {
        for (char32_t code : Letters(plain)) {
            RichLetter letter = Styled();
            letter.code = code;
            const float widened = letter.bold ? BoldWidens : 0;
            letter.advance = code == U'\n' ? 0 : (Font::Main().Advance(code) + widened) * letter.size;
            letters.push_back(letter);
        }
    }

private:
    float unitsPerLetterSize;
    Style style;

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

    template <class T>
    static void Close(std::vector<T>& open, size_t atLeast) {
        if (open.size() > atLeast) open.pop_back();
    }

    bool Apply(std::string_view tag) {
        const size_t equals = tag.find('=');
        const std::string_view name = tag.substr(0, equals);
        const std::string value(equals == std::string_view::npos ? "" : tag.substr(equals + 1));
        if (name == "b") return ++style.bold;
        if (name == "i") return ++style.italic;
        if (name == "/b") return style.bold = std::max(style.bold - 1, 0), true;
        if (name == "/i") return style.italic = std::max(style.italic - 1, 0), true;
        if (name == "/color") return Close(style.colors, 0), true;
        if (name == "/size") return Close(style.sizes, 1), true;
        if (name == "/voffset") return Close(style.rises, 1), true;
        if (name == "color" && value.starts_with('#')) {
            style.colors.push_back(Hex(value.c_str()));
            return true;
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
            letters.push_back(gap);
            return true;
        }
        if (name != "sprite" || value.empty()) return false;
        RichLetter picture = Styled();
        picture.sprite = int(sprites.size());
        sprites.push_back(value);
        picture.advance = picture.size;
        letters.push_back(picture);
        return true;
    }
};
}  // namespace

RichText RichText::Lay(std::string_view text, float width, float unitsPerLetterSize, bool hasTags) {
    TagReader reader(unitsPerLetterSize);
    hasTags ? reader.Read(text) : reader.Put(text);
    RichText laid;
    laid.letters = std::move(reader.letters);
    laid.sprites = std::move(reader.sprites);

    // Where each line ends: at its own break, or before the word that no longer fits.
    std::vector<size_t> ends;
    size_t lastGap = 0;  // just behind the line's last blank, 0: none yet
    size_t first = 0;
    float x = 0;
    for (size_t i = 0; i < laid.letters.size(); i++) {
        const RichLetter& letter = laid.letters[i];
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
    ends.push_back(laid.letters.size());

    const Font& font = Font::Main();
    size_t next = 0;
    float top = 0;
    for (size_t line = 0; line < ends.size(); line++) {
        float tallest = next < ends[line] ? 0 : 1;
        for (size_t i = next; i < ends[line]; i++) tallest = std::max(tallest, laid.letters[i].size);
        float pen = 0, widest = 0;
        for (; next < ends[line]; next++) {
            RichLetter& letter = laid.letters[next];
            letter.pen = {pen, letter.pen.y - top - font.ascent * tallest};
            letter.line = int(line);
            pen += letter.advance;
            if (letter.code != U' ' && letter.code != U'\n') widest = pen;
        }
        laid.lineWidths.push_back(widest);
        laid.size.x = std::max(laid.size.x, widest);
        top += font.lineHeight * tallest;
    }
    laid.size.y = top;
    return laid;
}
