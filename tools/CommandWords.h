#pragma once
#include <algorithm>
#include <string>
#include <vector>

#include "engine/core/NamedEnum.h"
#include "engine/core/Text.h"

/// What stands behind a command, in any order. Whoever knows a word takes it; what is left nobody has understood. Ask
/// for "chapter 3" before you ask for a number that stands alone.
class CommandWords {
public:
    template <class Words>
    explicit CommandWords(const Words& words) : left(words.begin(), words.end()) {}

    const std::vector<std::string>& Left() const { return left; }

    bool Take(std::string_view word) { return std::erase(left, word) > 0; }
    std::optional<int> TakeNumber() { return TakeFirst(ParseWhole); }
    template <class Enum>
    std::optional<Enum> TakeMember() {
        return TakeFirst(MemberNamed<Enum>);
    }
    /// "chapter 3" is 3, "chapter" alone is `otherwise`; nothing without that word.
    std::optional<int> TakeNumberAfter(std::string_view word, int otherwise) {
        const auto named = std::ranges::find(left, word);
        if (named == left.end()) return {};
        const auto next = left.erase(named);
        const auto number = next == left.end() ? std::nullopt : ParseWhole(*next);
        if (number) left.erase(next);
        return number.value_or(otherwise);
    }

private:
    std::vector<std::string> left;

    template <class Meaning>
    Meaning TakeFirst(Meaning (*read)(std::string_view)) {
        for (auto word = left.begin(); word != left.end(); ++word) {
            const Meaning meaning = read(*word);
            if (!meaning) continue;
            left.erase(word);
            return meaning;
        }
        return {};
    }
};
