#include "engine/visuals/Visual.h"

#include "engine/cameras/Camera.h"
#include "engine/cameras/Screen.h"
#include "engine/interface/Interface.h"
#include "engine/scene/Scene.h"
#include "engine/time/Time.h"
#include "engine/visuals/AirLayer.h"

namespace {
PerScene<std::vector<Visual*>> visuals;
PerScene<Atmosphere> air;
PerScene<int> coarser;

/// Where the middle of the picture lies on the ground.
Vec3 MiddleOfView(const Camera& camera) {
    const Ray ray = camera.ViewToRay({0.5f, 0.5f});
    return ray.direction.y < -0.1f ? ray.At(-ray.origin.y / ray.direction.y) : ray.origin;
}

/// Drawing pushes the scene out of the processor's caches: visuals are brought back while others are shown.
void ShowAll(const std::vector<Visual*>& all, Frame& frame) {
    constexpr size_t Ahead = 4;
    constexpr int Line = 64, Lines = 4;  // bytes that come at once; how many a visual takes
    for (size_t i = 0; i < all.size(); i++) {
        if (i + Ahead < all.size()) {
            const Visual* next = all[i + Ahead];
            for (int line = 0; line < Lines; line++) {
                __builtin_prefetch(reinterpret_cast<const char*>(next) + line * Line);
            }
            __builtin_prefetch(&next->object);
            __builtin_prefetch(&next->transform);
        }
        all[i]->Show(frame);
    }
}
}  // namespace

void Visual::OnEnable() {
    std::vector<Visual*>& all = visuals;
    place = int(all.size());
    all.push_back(this);
}

void Visual::OnDisable() {
    std::vector<Visual*>& all = visuals;
    all[size_t(place)] = all.back();
    all[size_t(place)]->place = place;
    all.pop_back();
}

Atmosphere& Visuals::Air() {
    return air;
}

void Visuals::SetCoarser(int steps) {
    coarser = steps;
}

void Visuals::Fill(Frame& frame) {
    frame.width = int(Screen::Size().x);
    frame.height = int(Screen::Size().y);
    frame.time = float(Time::Now());
    frame.unscaledTime = float(Time::Real());
    frame.atmosphere = AirLayer::Over(air);
    if (const Camera* camera = Camera::Main()) frame.atmosphere.heart = MiddleOfView(*camera);
    frame.coarser = coarser;
    ShowAll(visuals, frame);
    for (const Camera* camera : Camera::InOrder()) frame.cameras.push_back(camera->CurrentView());
    Interface::Paint(frame);
}
