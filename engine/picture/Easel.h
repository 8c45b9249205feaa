#pragma once
#include <chrono>
#include <memory>

#include "engine/picture/GlContext.h"
#include "engine/picture/Painter.h"
#include "engine/picture/Quality.h"
#include "engine/picture/Renderer.h"

/// Draws frame after frame on the thread that made it: as finely as the machine keeps up with, and from the start again
/// when the driver has lost everything.
class Easel {
public:
    /// Into the window of the context, or else into a picture as large as the frame.
    Easel(std::unique_ptr<GlContext> context, bool inWindow);
    ~Easel();

    /// Makes a little more ready of all that may be drawn, out of sight: then nothing new holds up a frame. To be
    /// called after each of the first frames; costs nothing once all is done.
    void Rehearse();
    void Draw(const Frame& frame);
    /// The picture of the frame that was drawn last.
    Renderer::Image Read(Frame& frame);

    /// As Renderer::SetQuality.
    void SetQuality(int step) { quality.Fix(step); }
    /// How long a frame may take before quality gives way.
    void SetFrameTime(float seconds) { quality.frameTime = seconds; }
    const Renderer::Cost& LastCost() const { return cost; }

private:
    using Clock = std::chrono::steady_clock;

    std::unique_ptr<GlContext> context;
    const bool inWindow;
    std::unique_ptr<Painter> painter;  // none while there is nothing to draw with
    Target screen;
    std::vector<Frame> scenes;  // to rehearse
    size_t rehearsed = 0;       // of them, in each quality: first as a trial, then drawn
    size_t knownModels = 0;
    Quality quality;
    Renderer::Cost cost;
    int drawn = 0;  // frames
    Clock::time_point lastJudged;

    bool IsReady();
    Quality FirstQuality() const;
    void Lose();
    void Judge(Clock::time_point start);
};
