#include "game/events/lava/CameraDepthCapture.h"

#include "engine/assets/Model.h"
#include "engine/cameras/Camera.h"
#include "engine/cameras/Screen.h"
#include "engine/core/Log.h"
#include "engine/scene/Scene.h"
#include "engine/visuals/ModelRenderer.h"
#include "game/core/EventManager.h"
#include "game/core/Layers.h"

namespace {
PerScene<Ref<CameraDepthCapture>> current;

glm::ivec2 SizeOf(const CameraDepthCapture& capture) {
    return glm::ivec2(Screen::Size()) / capture.resolutionDownSample;
}
}  // namespace

CameraDepthCapture* CameraDepthCapture::Current() {
    return current.Get();
}

void CameraDepthCapture::OnCreate() {
    constexpr size_t Many = 256;
    current = *this;
    gameObjects.reserve(Many);
    MakeTexture();
    EventManager::RegisterEvent(EventName::onChapterEndOrRestartRun, {this, &CameraDepthCapture::ResetAll});
}

void CameraDepthCapture::MakeTexture() {
    const glm::ivec2 size = SizeOf(*this);
    depthTexture = std::make_shared<const Texture>(Texture{.width = size.x, .height = size.y, .isDepth = true});
}

void CameraDepthCapture::Add(Object& thing) {
    gameObjects.emplace_back(thing);
}

void CameraDepthCapture::Remove(const Object& thing) {
    const auto found = std::ranges::find(gameObjects, &thing, &Ref<Object>::Get);
    if (found != gameObjects.end()) gameObjects.erase(found);
}

void CameraDepthCapture::ResetAll() {
    Log::Detail("[CameraDepthCapture] ▶ ResetAll bắt đầu");
    gameObjects.clear();
    MakeTexture();
    Log::Detail("[CameraDepthCapture] ✅ ResetAll hoàn tất");
}

void CameraDepthCapture::OnLateUpdate() {
    std::erase_if(gameObjects, [](const Ref<Object>& thing) { return !thing; });
    if (Camera* main = Camera::Main()) main->view.layers &= ~Layer::Mask(Layer::Depth);
    if (SizeOf(*this) != glm::ivec2(depthTexture->width, depthTexture->height))
        MakeTexture();  // the window has changed
}

/// Farther to all sides, but no higher.
Mat4 CameraDepthCapture::Swollen(const Bounds& bounds) const {
    const Vec3 wider = (bounds.extents + swell) / glm::max(bounds.extents, Vec3(0.01f));
    const Vec3 scale(wider.x, 1, wider.z);
    return Pose(bounds.center * (1.0f - scale), NoTurn, scale);
}

/// Copies of all things lie on a layer that nobody else sees.
void CameraDepthCapture::Show(Frame& frame) const {
    const Camera* main = Camera::Main();
    if (!main) return;
    const size_t first = frame.figures.size();
    for (const Ref<Object>& thing : gameObjects) {
        const auto* look = thing ? thing->Get<ModelRenderer>() : nullptr;
        if (look && look->IsLive()) look->Show(frame);
    }
    for (Figure& copy : std::span(frame.figures).subspan(first)) {
        copy.layer = Layer::Depth;
        copy.castsShadow = false;
        if (swell > 0 && copy.model->bones.size() <= 1) copy.matrix *= Swollen(copy.model->bounds);
    }
    CameraView& view = frame.cameras.emplace_back(main->CurrentView());
    view.layers = Layer::Mask(Layer::Depth);
    view.target = depthTexture;
    view.effects.clear();
}
