#include "engine/picture/Renderer.h"

#include "engine/core/Log.h"
#include "engine/picture/Easel.h"
#include "engine/time/Time.h"

namespace {
/// Draws at once: a phone's web view has only one thread.
class DirectRenderer : public Renderer {
public:
    explicit DirectRenderer(std::unique_ptr<GlContext> context) : easel(std::move(context), true) {}

    Frame& Begin() override {
        frame.Clear();
        return frame;
    }
    void Submit() override {
        easel.SetFrameTime(1.0f / float(Time::WishedFrameRate));
        easel.Draw(frame);
        easel.Rehearse();
    }
    Image ReadPixels() override { return easel.Read(frame); }
    void SetQuality(int step) override { easel.SetQuality(step); }
    Cost LastCost() const override { return easel.LastCost(); }

private:
    Easel easel;
    Frame frame;
};
}  // namespace

std::unique_ptr<Renderer> Renderer::ForWindow(SDL_Window* window) {
    std::unique_ptr<GlContext> context = GlContext::ForWindow(window);
    return context ? std::make_unique<DirectRenderer>(std::move(context)) : nullptr;
}

std::unique_ptr<Renderer> Renderer::OffScreen(int, int) {
    Log::Error("A page draws into its window only");
    return nullptr;
}
