#pragma once
#include <string>

#include "game/core/Helper.h"

enum class StringStatusColor : int;

/// Words that rise above the hero and go where he goes.
namespace HeroText {
void Say(const std::string& text, StringStatusColor color, const Vec3& offset = Helper::playerSpawnOffSet);
/// In large letters: something special.
void Announce(const std::string& text, const Vec3& offset = Helper::playerSpawnOffSet);
}  // namespace HeroText
