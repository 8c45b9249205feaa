#pragma once
#include <memory>

#include "engine/core/Callback.h"

struct SDL_Window;

/// The connection to the graphics driver; made on one thread, then used on the renderer's.
class GlContext {
public:
    Callback<void()> onLost;  // between two frames, as a page hears of it

    static std::unique_ptr<GlContext> ForWindow(SDL_Window* window);
    /// Needs no display at all.
    static std::unique_ptr<GlContext> OffScreen();
    virtual ~GlContext() = default;

    /// Makes it the calling thread's own.
    virtual bool Enter() = 0;
    virtual void Leave() = 0;
    /// False once the driver has lost everything, as phones do; then Renew it and begin from the start.
    virtual bool Show() = 0;
    virtual void Renew() = 0;
    /// A page tells neither who draws nor how long a picture takes.
    virtual bool HidesDriver() const { return false; }
};
