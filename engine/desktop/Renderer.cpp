#include "engine/picture/Renderer.h"

#include <malloc.h>

#include <condition_variable>
#include <mutex>
#include <thread>

#include "engine/picture/Easel.h"

namespace {
/// Software drivers ask for large blocks in each frame; giving them back to the system costs more than drawing.
void KeepLargeBlocks() {
    constexpr int LargestAllowed = 32 << 20;
    mallopt(M_MMAP_THRESHOLD, LargestAllowed);
    mallopt(M_TRIM_THRESHOLD, 512 << 20);
    mallopt(M_TOP_PAD, 64 << 20);
}

/// Passes frames from the game's thread to one that draws them.
class ThreadedRenderer : public Renderer {
public:
    ThreadedRenderer(std::unique_ptr<GlContext> context, bool inWindow, int width, int height)
        : inWindow(inWindow), width(width), height(height) {
        thread = std::thread([this, context = std::move(context)]() mutable {
            Easel easel(std::move(context), this->inWindow);
            DrawFrames(easel);
        });
    }
    ~ThreadedRenderer() override {
        {
            std::lock_guard lock(mutex);
            quits = true;
        }
        changed.notify_all();
        thread.join();
    }

    Frame& Begin() override {
        filling->Clear();
        filling->width = width;
        filling->height = height;
        return *filling;
    }

    void Submit() override {
        std::unique_lock lock(mutex);
        if (!inWindow) changed.wait(lock, [this] { return !waiting || quits; });
        if (waiting) {  // what a dropped frame should have led on is still due
            filling->blits.insert(filling->blits.begin(), spare->blits.begin(), spare->blits.end());
        }
        std::swap(filling, spare);
        waiting = true;
        lock.unlock();
        changed.notify_all();
    }

    Image ReadPixels() override {
        std::unique_lock lock(mutex);
        wantsImage = true;
        changed.notify_all();
        changed.wait(lock, [this] { return !wantsImage; });
        return std::move(image);
    }

    void SetQuality(int step) override {
        std::lock_guard lock(mutex);
        wantedQuality = step;
    }

    Cost LastCost() const override {
        std::lock_guard lock(mutex);
        return cost;
    }

private:
    const bool inWindow;
    const int width, height;

    Frame frames[3];
    Frame* filling = &frames[0];  // by the game
    Frame* spare = &frames[1];    // handed over and waiting, or free
    Frame* shown = &frames[2];    // by the drawing thread

    mutable std::mutex mutex;
    std::condition_variable changed;
    bool waiting = false, wantsImage = false, quits = false;
    int wantedQuality = -1;
    Image image;
    Cost cost;
    std::thread thread;

    void DrawFrames(Easel& easel);
};

void ThreadedRenderer::DrawFrames(Easel& easel) {
    std::unique_lock lock(mutex);
    while (true) {
        changed.wait(lock, [this] { return waiting || wantsImage || quits; });
        if (quits) return;
        easel.SetQuality(wantedQuality);
        const bool isNew = waiting;
        if (isNew) std::swap(spare, shown);
        waiting = false;
        lock.unlock();
        changed.notify_all();
        Image read;
        isNew ? easel.Draw(*shown) : void(read = easel.Read(*shown));
        lock.lock();
        cost = easel.LastCost();
        if (isNew) continue;
        image = std::move(read);
        wantsImage = false;
        changed.notify_all();
    }
}
}  // namespace

std::unique_ptr<Renderer> Renderer::ForWindow(SDL_Window* window) {
    KeepLargeBlocks();
    std::unique_ptr<GlContext> context = GlContext::ForWindow(window);
    if (!context) return nullptr;
    return std::make_unique<ThreadedRenderer>(std::move(context), true, 1280, 720);
}

std::unique_ptr<Renderer> Renderer::OffScreen(int width, int height) {
    KeepLargeBlocks();
    std::unique_ptr<GlContext> context = GlContext::OffScreen();
    if (!context) return nullptr;
    return std::make_unique<ThreadedRenderer>(std::move(context), false, width, height);
}
