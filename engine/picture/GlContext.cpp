#include "engine/picture/GlContext.h"

#include <EGL/egl.h>
#include <EGL/eglext.h>
#include <SDL2/SDL.h>

#include "engine/core/Log.h"

namespace {
class WindowContext : public GlContext {
public:
    WindowContext(SDL_Window* window, SDL_GLContext context) : window(window), context(context) {}
    ~WindowContext() override { SDL_GL_DeleteContext(context); }

    bool Enter() override {
        if (SDL_GL_MakeCurrent(window, context) == 0) return true;
        Log::Error("the window cannot be drawn into: ", SDL_GetError());
        return false;
    }
    void Leave() override { SDL_GL_MakeCurrent(window, nullptr); }
    void Show() override { SDL_GL_SwapWindow(window); }

private:
    SDL_Window* window;
    SDL_GLContext context;
};

class SurfacelessContext : public GlContext {
public:
    SurfacelessContext(EGLDisplay display, EGLContext context) : display(display), context(context) {}
    ~SurfacelessContext() override { eglDestroyContext(display, context); }

    bool Enter() override { return eglMakeCurrent(display, EGL_NO_SURFACE, EGL_NO_SURFACE, context); }
    void Leave() override { eglMakeCurrent(display, EGL_NO_SURFACE, EGL_NO_SURFACE, EGL_NO_CONTEXT); }
    void Show() override {}

private:
    EGLDisplay display;
    EGLContext context;
};
}  // namespace

std::unique_ptr<GlContext> GlContext::ForWindow(SDL_Window* window) {
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GLContext context = SDL_GL_CreateContext(window);
    if (!context) {
        Log::Error("no picture in this window: ", SDL_GetError());
        return nullptr;
    }
    SDL_GL_SetSwapInterval(1);
    auto made = std::make_unique<WindowContext>(window, context);
    made->Leave();
    return made;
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
    const EGLint version[] = {EGL_CONTEXT_MAJOR_VERSION, 3, EGL_NONE};
    EGLContext context = eglCreateContext(display, config, EGL_NO_CONTEXT, version);
    if (context == EGL_NO_CONTEXT) return fail("the driver gives no context");
    return std::make_unique<SurfacelessContext>(display, context);
}
