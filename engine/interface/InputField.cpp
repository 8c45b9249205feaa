#include "engine/interface/InputField.h"

#include <cmath>

#include "engine/core/Text.h"
#include "engine/interface/Interface.h"
#include "engine/picture/Font.h"
#include "engine/time/Time.h"

void InputField::SetText(std::string newText) {
    text = std::move(newText);
    cursor = text.size();
}

bool InputField::Fits(const std::string& candidate) const {
    if (int(Letters(candidate).size()) > longest) return false;
    const bool isBegun = candidate.empty() || candidate == "-";
    if (accepts == Accepts::WholeNumber) return isBegun || ParseWhole(candidate);
    if (accepts == Accepts::RealNumber) return isBegun || ParseReal(candidate) || ParseReal(candidate + "0");
    return true;
}

void InputField::Type(std::string_view utf8) {
    std::string candidate = text;
    candidate.insert(cursor, utf8);
    if (!Fits(candidate)) return;
    text = std::move(candidate);
    cursor += utf8.size();
    changed = true;
}

// In UTF-8 the bytes inside a letter begin with the bits 10.
size_t InputField::LetterBefore(size_t place) const {
    while (place > 0 && (text[--place] & 0xC0) == 0x80) {
    }
    return place;
}

size_t InputField::LetterAfter(size_t place) const {
    if (place < text.size()) place++;
    while (place < text.size() && (text[place] & 0xC0) == 0x80) place++;
    return place;
}

bool InputField::OnKey(std::string_view key) {
    size_t from = cursor, to = cursor;
    if (key == "Backspace") {
        from = LetterBefore(cursor);
    } else if (key == "Delete") {
        to = LetterAfter(cursor);
    } else if (key == "Left") {
        from = to = LetterBefore(cursor);
    } else if (key == "Right") {
        from = to = LetterAfter(cursor);
    } else if (key == "Home") {
        from = to = 0;
    } else if (key == "End") {
        from = to = text.size();
    } else if (key == "Return" || key == "Escape") {
        Interface::SetFocus(nullptr);
        return true;
    } else {
        return key == "Space";  // it comes as a letter, too
    }
    changed |= from != to;
    text.erase(from, to - from);
    cursor = from;
    return true;
}

void InputField::Finish() {
    if (std::exchange(changed, false) && onFinish) onFinish(text);
}

void InputField::OnUpdate() {
    if (!label) return;
    const bool writes = Interface::Focused() == &object;
    const bool blinks = std::fmod(Time::Real(), 1.0) < 0.5;
    label->color.a = text.empty() && !writes ? 0.5f : 1;
    label->SetText(
        text.empty() && !writes ? hint : text.substr(0, cursor) + (writes && blinks ? "|" : "") + text.substr(cursor));
}
