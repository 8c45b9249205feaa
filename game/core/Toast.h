#pragma once
#include <string_view>

/// A short note over everything, such as "Not Enough Gem".
namespace Toast {
void Say(std::string_view text);
}  // namespace Toast
