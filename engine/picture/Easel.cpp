#include "engine/picture/Easel.h"

#include <cstring>
#include <utility>

#include "engine/assets/ModelLibrary.h"
#include "engine/picture/Rehearsal.h"

namespace {
float Since(std::chrono::steady_clock::time_point start) {
    return std::chrono::duration<float>(std::chrono::steady_clock::now() - start).count();
}

bool DrawsInSoftware() {
    const auto* name = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
    if (!name) return true;
    for (const char* known : {"llvmpipe", "softpipe", "SwiftShader"})
        if (std::strstr(name, known)) return true;
    return false;
}
}  // namespace

Easel::Easel(std::unique_ptr<GlContext> given, bool inWindow) : context(std::move(given)), inWindow(inWindow) {
    if (context->Enter()) quality = FirstQuality();
    context->onLost = [this] {
        if (painter) Lose();
    };
}

Easel::~Easel() {
    if (painter) Lose();
}

/// A phone takes the driver away whenever it likes, and gives it back later.
bool Easel::IsReady() {
    if (!painter && context->Enter()) painter = std::make_unique<Painter>();
    return painter != nullptr;
}

void Easel::Rehearse() {
    if (!painter) return;
    ModelLibrary& library = ModelLibrary::Shared();
    if (scenes.empty()) scenes = Rehearsal();
    const size_t each = scenes.size(), all = each * size_t(quality.Current() - quality.Coarsest() + 1);
    const bool isTrial = rehearsed < all;
    if (!isTrial && knownModels != library.Count()) {  // the driver has time for the shaders meanwhile
        if (!painter->TakeNext(library.Loaded())) knownModels = library.Count();
        return;
    }
    if (rehearsed >= 2 * all || (rehearsed == all && painter->IsWaitingForShaders())) return;
    QualityStep simple = Quality::Step(quality.Current() - int(rehearsed / each) % int(all / each));
    simple.triangles = 0;  // it's about what is new, not about how fine it is
    Draw::IsTrial() = isTrial;
    const Frame& scene = scenes[rehearsed++ % each];
    screen.Make(scene.width, scene.height, GL_RGBA8, Target::Depth::None);
    painter->Paint(scene, simple, &screen);
    Draw::IsTrial() = false;
}

Quality Easel::FirstQuality() const {
    if (context->HidesDriver()) return Quality(Quality::Phone, Quality::OldPhone);
    if (!DrawsInSoftware()) return Quality(Quality::Best, Quality::OldPhone);
    Quality software(Quality::Software);
    software.frameTime = 1 / 30.0f;
    return software;
}

void Easel::Lose() {
    painter.reset();
    screen.Free();
    rehearsed = knownModels = 0;
    context->Leave();
}

void Easel::Draw(const Frame& frame) {
    if (!IsReady()) return;
    const Clock::time_point start = Clock::now();
    if (!inWindow) screen.Make(frame.width, frame.height, GL_RGBA8, Target::Depth::None);
    const int step = quality.Current(frame.coarser);
    painter->Paint(frame, quality.Settings(frame.coarser), inWindow ? nullptr : &screen);
    const Painter::Cost painted = painter->LastCost();
    if (!quality.IsFixed()) Judge(start);
    const bool isFine = context->Show();
    cost = {painted.triangles, painted.draws, painted.figures, Since(start), step};
    if (isFine) return;
    Lose();
    context->Renew();
}

void Easel::Judge(Clock::time_point start) {
    // waiting for a frame costs time: some tell enough about all
    constexpr int FramesPerMeasurement = 4;
    if (++drawn % FramesPerMeasurement > 0) return;
    if (context->HidesDriver()) {
        quality.CameAfter(Since(lastJudged) / FramesPerMeasurement);
        lastJudged = Clock::now();
        return;
    }
    glFinish();
    quality.Took(Since(start));
}

Renderer::Image Easel::Read(Frame& frame) {
    if (!painter) return {};
    if (inWindow) {
        // what was shown is gone; it is drawn once more to where it can be read
        screen.Make(frame.width, frame.height, GL_RGBA8, Target::Depth::None);
        frame.blits.clear();  // what they lead on must not go further by being looked at
        painter->Paint(frame, quality.Settings(), &screen);
    }
    if (!screen.color) return {};
    screen.Bind();
    Renderer::Image image{screen.width, screen.height, {}};
    const size_t row = size_t(image.width) * 4;
    std::vector<uint8_t> upsideDown(row * size_t(image.height));
    glReadPixels(0, 0, image.width, image.height, GL_RGBA, GL_UNSIGNED_BYTE, upsideDown.data());
    image.pixels.resize(upsideDown.size());
    for (size_t y = 0; y < size_t(image.height); y++)
        std::memcpy(&image.pixels[y * row], &upsideDown[(size_t(image.height) - 1 - y) * row], row);
    return image;
}
