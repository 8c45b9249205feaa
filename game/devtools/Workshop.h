#pragma once
#include <string>

/// What designers have in the game and players don't: cheats, a training room, a log of rolls. Where it isn't open
/// nothing of it is built, and players' builds don't contain it.
namespace Workshop {
/// From the program's start on.
void Open();
bool IsOpen();
/// The folder in which it plays, beside the given one or the player's own. It begins with a copy of the saves there,
/// which are only read.
std::string OwnSaves(const std::string& folder = "");
}  // namespace Workshop
