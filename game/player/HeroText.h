#pragma once
#include <string_view>

enum class StringStatusColor : int;

/// Words that rise above the hero and go where he goes.
namespace HeroText {
void Say(std::string_view text, StringStatusColor color);
/// In large letters: something special.
void Announce(std::string_view text);
}  // namespace HeroText
