#include "engine/picture/GlContext.h"

#include <EGL/egl.h>
#include <EGL/eglext.h>
#include <GLES3/gl3.h>
#include <SDL2/SDL.h>

#include <cstring>
#include <utility>

#include "engine/core/Log.h"

namespace {
class WindowContext : public GlContext {
public:
    explicit WindowContext(SDL_Window* window) : window(window) { Renew(); }
    ~WindowContext() override { SDL_GL_DeleteContext(context); }

    bool Enter() override {
        if (context && SDL_GL_MakeCurrent(window, context) == 0) return true;
        if (!std::exchange(hasComplained, true)) Log::Error("the window cannot be drawn into: ", SDL_GetError());
        return false;
    }
    void Leave() override { SDL_GL_MakeCurrent(window, nullptr); }
    bool Show() override {
        SDL_ClearError();
        SDL_GL_SwapWindow(window);
        return !std::strstr(SDL_GetError(), "CONTEXT_LOST");
    }
    void Renew() override {
        if (context) SDL_GL_DeleteContext(context);
        context = SDL_GL_CreateContext(window);
        if (context) SDL_GL_SetSwapInterval(1);
    }
    bool Exists() const { return context; }

private:
    SDL_Window* window;
    SDL_GLContext context = nullptr;
    bool hasComplained = false;
};

class SurfacelessContext : public GlContext {
public:
    SurfacelessContext(EGLDisplay display, EGLConfig config) : display(display), config(config) { Renew(); }
    ~SurfacelessContext() override { eglDestroyContext(display, context); }

    bool Enter() override { return eglMakeCurrent(display, EGL_NO_SURFACE, EGL_NO_SURFACE, context); }
    void Leave() override { eglMakeCurrent(display, EGL_NO_SURFACE, EGL_NO_SURFACE, EGL_NO_CONTEXT); }
    bool Show() override {
        glFlush();
        return true;
    }
    void Renew() override {
        constexpr EGLint Version[] = {EGL_CONTEXT_MAJOR_VERSION, 3, EGL_NONE};
        if (context != EGL_NO_CONTEXT) eglDestroyContext(display, context);
        context = eglCreateContext(display, config, EGL_NO_CONTEXT, Version);
    }
    bool Exists() const { return context != EGL_NO_CONTEXT; }

private:
    EGLDisplay display;
    EGLConfig config;
    EGLContext context = EGL_NO_CONTEXT;
};
}  // namespace

std::unique_ptr<GlContext> GlContext::ForWindow(SDL_Window* window) {
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    auto context = std::make_unique<WindowContext>(window);
    if (!context->Exists()) {
        Log::Error("no picture in this window: ", SDL_GetError());
        return nullptr;
    }
    context->Leave();
    return context;
}

std::unique_ptr<GlContext> GlContext::OffScreen() {
    auto fail = [](const char* what) {
        Log::Error("no picture off screen: ", what, ", EGL error ", int(eglGetError()));
        return nullptr;
    };
    auto platformDisplay =
        reinterpret_cast<PFNEGLGETPLATFORMDISPLAYEXTPROC>(eglGetProcAddress("eglGetPlatformDisplayEXT"));
    if (!platformDisplay) return fail("this driver needs a display");
    EGLDisplay display = platformDisplay(EGL_PLATFORM_SURFACELESS_MESA, EGL_DEFAULT_DISPLAY, nullptr);
    if (!eglInitialize(display, nullptr, nullptr)) return fail("the driver does not start");
    eglBindAPI(EGL_OPENGL_ES_API);
    const EGLint wanted[] = {EGL_RENDERABLE_TYPE, EGL_OPENGL_ES3_BIT, EGL_SURFACE_TYPE, 0, EGL_NONE};
    EGLConfig config = nullptr;
    EGLint count = 0;
    if (!eglChooseConfig(display, wanted, &config, 1, &count) || count == 0) return fail("OpenGL ES 3.0 is missing");
    auto context = std::make_unique<SurfacelessContext>(display, config);
    if (!context->Exists()) return fail("the driver gives no context");
    return context;
}
