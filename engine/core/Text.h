#pragma once
// Text and numbers, the same on every machine: nothing here asks the locale.
#include <charconv>
#include <concepts>
#include <optional>
#include <string>
#include <string_view>

namespace TextParts {
template <class Part>
void Append(std::string& out, const Part& part) {
    if constexpr (std::same_as<Part, bool>) {
        out += part ? "true" : "false";
    } else if constexpr (std::same_as<Part, char>) {
        out += part;
    } else if constexpr (std::integral<Part> || std::floating_point<Part>) {
        char buffer[64];
        out.append(buffer, std::to_chars(buffer, buffer + sizeof buffer, part).ptr);
    } else {
        out += std::string_view(part);
    }
}
}  // namespace TextParts

/// Joins texts and numbers: Text("wave ", 3, " of ", 20).
template <class... Parts>
std::string Text(const Parts&... parts) {
    std::string out;
    (TextParts::Append(out, parts), ...);
    return out;
}

/// The whole text as a number, blanks around it aside; nothing if it is anything else, or beyond all numbers.
std::optional<float> ParseReal(std::string_view text);
std::optional<int> ParseWhole(std::string_view text);
/// Always `decimals` digits behind the point: 2.50.
std::string Fixed(double number, int decimals);
/// At most `decimals` digits behind the point, halves to the even neighbour, no trailing zeros: 2.5, 3, 0.25.
std::string Shortened(double number, int decimals);
std::string_view Trimmed(std::string_view text);
/// Whether two texts are the same but for capitals and small letters (A to Z).
bool IsSameText(std::string_view a, std::string_view b);
