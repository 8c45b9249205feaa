#pragma once
#include <string_view>

#include "game/core/Helper.h"

enum class StringStatusColor : int;

/// Words that rise above the hero and go where he goes.
namespace HeroText {
void Say(std::string_view text, StringStatusColor color, const Vec3& offset = Helper::playerSpawnOffSet);
/// In large letters: something special.
void Announce(std::string_view text, const Vec3& offset = Helper::playerSpawnOffSet);
}  // namespace HeroText
