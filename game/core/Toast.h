#pragma once
#include <string_view>

/// A short note over everything, such as "Not Enough Gem".
namespace Toast {
void Say(std::string_view text);
/// Why the player doesn't get what he asked for.
void Refuse(std::string_view reason);
}  // namespace Toast
