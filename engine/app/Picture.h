#pragma once
#include <memory>

#include "engine/picture/Renderer.h"

class Window;

/// Shows the world as it is now: through the renderer or, where that can't draw, as lines that need only the CPU.
class Picture {
public:
    /// Into a window, or off screen without one. Quality follows the machine's speed where it is -1.
    Picture(Window* window, int quality);

    void Show();
    /// What was shown last.
    Renderer::Image Read();

private:
    Window* window;
    std::unique_ptr<Renderer> renderer;
    Renderer::Image lines;  // without a renderer
};
