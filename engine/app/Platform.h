#pragma once
#include <memory>

class App;

/// Whoever calls the app: a desktop does so in a loop, a page whenever the screen is ready.
namespace Platform {
/// Returns the program's exit code.
int Run(std::unique_ptr<App> app);
}  // namespace Platform
