#include "engine/core/Text.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

namespace {
/// As std::from_chars, which some standard libraries don't have for real numbers yet. Returns where the number ends.
template <class T>
const char* Read(const char* begin, const char* end, T& value) {
    if constexpr (requires { std::from_chars(begin, end, value); }) {
        const auto [stop, error] = std::from_chars(begin, end, value);
        return error == std::errc() ? stop : nullptr;
    } else {
        const std::string text(begin, end);
        if (text.starts_with('+') || text.find_first_of("xX") != text.npos) return nullptr;
        char* stop = nullptr;
        value = std::strtof(text.c_str(), &stop);
        return begin + (stop - text.c_str());
    }
}

template <class T>
std::optional<T> Parse(std::string_view text) {
    text = Trimmed(text);
    if (text.starts_with('+')) text.remove_prefix(1);
    const char* end = text.data() + text.size();
    T value{};
    if (text.empty() || Read(text.data(), end, value) != end) return {};
    return value;
}
}  // namespace

std::optional<float> ParseReal(std::string_view text) {
    const std::optional<float> number = Parse<float>(text);
    return number && std::isfinite(*number) ? number : std::nullopt;
}
std::optional<int> ParseWhole(std::string_view text) {
    return Parse<int>(text);
}

std::string Fixed(double number, int decimals) {
    const double unit = std::pow(10.0, decimals);
    double rounded = std::nearbyint(number * unit) / unit;
    if (rounded == 0) rounded = 0;  // no "-0"
    char buffer[400];
    return {buffer, std::to_chars(buffer, buffer + sizeof buffer, rounded, std::chars_format::fixed, decimals).ptr};
}

std::string Shortened(double number, int decimals) {
    std::string text = Fixed(number, decimals);
    if (text.find('.') != std::string::npos) {
        text.erase(text.find_last_not_of('0') + 1);
        if (text.ends_with('.')) text.pop_back();
    }
    return text;
}

std::string_view Trimmed(std::string_view text) {
    constexpr std::string_view blanks = " \t\r\n";
    const size_t first = text.find_first_not_of(blanks);
    if (first == std::string_view::npos) return {};
    return text.substr(first, text.find_last_not_of(blanks) - first + 1);
}

bool IsSameText(std::string_view a, std::string_view b) {
    const auto small = [](char letter) { return letter >= 'A' && letter <= 'Z' ? char(letter + 'a' - 'A') : letter; };
    return std::ranges::equal(a, b, {}, small, small);
}
