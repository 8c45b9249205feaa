#pragma once
#include <string>

/// What lies outside the game. On a page both work only while a press is being handled.
namespace Outside {
/// Shows a page in the player's browser; only https and http lead out of the game.
bool OpenAddress(const std::string& address);
/// The player can paste it elsewhere.
bool CopyText(const std::string& text);
}  // namespace Outside
