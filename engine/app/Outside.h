#pragma once
#include <string>
#include <vector>

/// What lies outside the game.
namespace Outside {
// On a page these two work only while a press is being handled.
/// Shows a page in the player's browser; only https and http lead out of the game.
bool OpenAddress(const std::string& address);
/// The player can paste it elsewhere.
bool CopyText(const std::string& text);

/// Where the player's language is spoken, such as "AT"; empty if the system names no country.
std::string Country();
/// The addresses that have opened the game, until somebody takes them out. Anybody can make one.
std::vector<std::string>& Links();
}  // namespace Outside
