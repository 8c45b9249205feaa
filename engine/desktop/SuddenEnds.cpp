#include "engine/desktop/SuddenEnds.h"

#include <SDL.h>
#include <SDL_syswm.h>

#include <atomic>
#include <csignal>
#include <cstdlib>

#include "engine/app/Platform.h"

namespace {
constexpr int NotYet = -1;
std::atomic<int> exitCodeOnceSaved = NotYet;
std::atomic<bool> isDisplayLost = false;

void LeaveIfPossible() {
    if (isDisplayLost && exitCodeOnceSaved != NotYet) std::_Exit(exitCodeOnceSaved);
}

/// As Ctrl+C does: SDL turns it into a closed window, whichever thread it comes from.
void CloseWindow() {
    std::raise(SIGTERM);
}

/// The terminal was closed, or the connection to it is gone.
void GuardAgainstHangUp() {
    std::signal(SIGPIPE, SIG_IGN);  // nobody reads what the game says any more
    const auto before = std::signal(SIGHUP, [](int) { CloseWindow(); });
    if (before == SIG_IGN) std::signal(SIGHUP, SIG_IGN);  // whoever started it wants it to go on
}

template <class Function>
Function* FromXlib(const char* name) {
    void* xlib = SDL_LoadObject("libX11.so.6");
    return xlib ? reinterpret_cast<Function*>(SDL_LoadFunction(xlib, name)) : nullptr;
}

/// Xlib ends the program when its server is gone, unless it is told twice not to.
void GuardAgainstLostDisplay(SDL_Window* window) {
    SDL_SysWMinfo system;
    SDL_VERSION(&system.version);
    if (!SDL_GetWindowWMInfo(window, &system) || system.subsystem != SDL_SYSWM_X11) return;
    const auto setHandler = FromXlib<decltype(XSetIOErrorHandler)>("XSetIOErrorHandler");
    const auto setExitHandler = FromXlib<decltype(XSetIOErrorExitHandler)>("XSetIOErrorExitHandler");
    if (!setHandler || !setExitHandler) return;
    setHandler([](Display*) {
        isDisplayLost = true;
        LeaveIfPossible();
        CloseWindow();
        return 0;
    });
    setExitHandler(
        system.info.x11.display, [](Display*, void*) {}, nullptr);
}
}  // namespace

void SuddenEnds::EverythingIsSaved(int exitCode) {
    exitCodeOnceSaved = exitCode;
    LeaveIfPossible();
}

void Platform::GuardAgainstSuddenEnds(SDL_Window* window) {
    GuardAgainstHangUp();
    GuardAgainstLostDisplay(window);
}
