#pragma once
#include <memory>

class App;
struct SDL_Window;

/// Whoever calls the app: a desktop does so in a loop, a page whenever the screen is ready.
namespace Platform {
/// What would end the program without a word, like a terminal that closes, closes this window instead.
void GuardAgainstSuddenEnds(SDL_Window* window);
/// Returns the program's exit code.
int Run(std::unique_ptr<App> app);
}  // namespace Platform
