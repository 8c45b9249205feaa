#pragma once
#include <memory>
#include <vector>

#include "engine/picture/Frame.h"
#include "engine/picture/Quality.h"

struct SDL_Window;

/// Draws Frames on a thread of its own, into a window or off screen.
class Renderer {
public:
    struct Image {
        int width = 0, height = 0;
        std::vector<uint8_t> pixels;  // red, green, blue, alpha; top row first
    };
    /// What the last finished frame cost.
    struct Cost {
        int triangles = 0, draws = 0, figures = 0;
        float seconds = 0;
        int quality = 0;
    };

    /// For a window made with SDL_WINDOW_OPENGL. Nothing if this machine cannot draw; the log says why.
    static std::unique_ptr<Renderer> ForWindow(SDL_Window* window);
    /// Needs neither window nor display. Every frame handed over is drawn.
    static std::unique_ptr<Renderer> OffScreen(int width, int height);
    virtual ~Renderer() = default;

    /// An empty frame, to be filled and then handed over. It has the size that the renderer was made for; any other
    /// will do.
    virtual Frame& Begin() = 0;
    /// Hands the frame over. In a window a frame that was still waiting is dropped in its favour.
    virtual void Submit() = 0;
    /// The picture of the last frame handed over; waits for it.
    virtual Image ReadPixels() = 0;

    /// One fixed quality step, or -1 to let it follow the machine's speed.
    virtual void SetQuality(int step) = 0;
    virtual Cost LastCost() const = 0;

    static bool WritePng(const Image& image, const std::string& file);
};
