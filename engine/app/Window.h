#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/picture/Renderer.h"

struct SDL_Window;
union SDL_Event;

/// The window on the player's screen, and his hands on it: what he does there becomes input.
class Window {
public:
    /// Nothing where there is no display.
    static std::unique_ptr<Window> Open(const std::string& title, int width, int height);
    ~Window();

    /// Hears what happened since the last call.
    void Listen();
    /// Sleeps until there is something to hear.
    static void WaitForNews();
    bool WasClosed() const { return closed; }
    /// False while the player is busy elsewhere.
    bool HasFocus() const { return focused; }

    SDL_Window* Handle() const { return window; }
    /// Puts up a picture where no renderer draws into the window.
    void Show(const Renderer::Image& image);

private:
    SDL_Window* window;
    std::vector<int64_t> fingers;  // the finger that is pointer 0, 1, ...
    bool closed = false;
    bool focused = true;
    Vec2 stick{0};  // of the gamepad

    explicit Window(SDL_Window* window);
    void Measure();
    void Hear(const SDL_Event& event);
    void HearWindow(const SDL_Event& event);
    void HearMouse(const SDL_Event& event);
    void HearFinger(const SDL_Event& event);
    void HearKey(const SDL_Event& event);
    void HearGamepad(const SDL_Event& event);
    int PointerOf(int64_t finger);
    void ToggleFullScreen();
};
