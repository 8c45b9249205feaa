#include "engine/app/Outside.h"

#include <SDL.h>

#include <memory>

#include "engine/core/Log.h"

namespace {
/// A picture or a test has no desktop around it.
bool HasDesktop() {
    return SDL_WasInit(SDL_INIT_VIDEO);
}
}  // namespace

bool Outside::OpenAddress(const std::string& address) {
    if (!address.starts_with("https://") && !address.starts_with("http://")) return false;
    const bool isOpen = HasDesktop() && SDL_OpenURL(address.c_str()) == 0;
    if (!isOpen) Log::Info("no browser shows ", address);
    return isOpen;
}

bool Outside::CopyText(const std::string& text) {
    return HasDesktop() && SDL_SetClipboardText(text.c_str()) == 0;
}

std::string Outside::Country() {
    const std::unique_ptr<SDL_Locale, decltype(&SDL_free)> spoken(SDL_GetPreferredLocales(), SDL_free);
    for (const SDL_Locale* one = spoken.get(); one && one->language; one++) {
        if (one->country) return one->country;
    }
    return "";
}

std::vector<std::string>& Outside::Links() {
    static std::vector<std::string> links;
    return links;
}
