#pragma once
#include <memory>

#include "engine/picture/Renderer.h"

class Window;

/// Shows the world as it is now: through the renderer or, where that can't draw, as lines that need only the CPU.
class Picture {
public:
    /// Into a window, where quality follows the machine's speed unless pictures are to be repeatable; or off screen in
    /// the best there is. Or always in one step of Quality.
    explicit Picture(Window* window = nullptr, bool isRepeatable = true, int quality = -1);

    void Show();
    /// What was shown last.
    Renderer::Image Read();

private:
    Window* window;
    std::unique_ptr<Renderer> renderer;
    bool holdsQuality;      // as soon as the renderer has chosen one
    Renderer::Image lines;  // without a renderer
};
