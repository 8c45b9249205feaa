#include "engine/visuals/Visual.h"

#include <algorithm>

#include "engine/cameras/Camera.h"
#include "engine/cameras/Screen.h"
#include "engine/interface/Interface.h"
#include "engine/scene/Scene.h"
#include "engine/time/Time.h"

namespace {
PerScene<std::vector<Visual*>> visuals;
PerScene<Atmosphere> air;
PerScene<std::vector<Material::Value>> globals;

/// Where the middle of the picture lies on the ground.
Vec3 MiddleOfView(const Camera& camera) {
    const Ray ray = camera.ViewToRay({0.5f, 0.5f});
    return ray.direction.y < -0.1f ? ray.At(-ray.origin.y / ray.direction.y) : ray.origin;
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

void Visuals::SetGlobal(const std::string& name, const Vec4& value) {
    std::vector<Material::Value>& all = globals;
    const auto known = std::find_if(all.begin(), all.end(), [&](const auto& one) { return one.name == name; });
    if (known == all.end()) {
        all.push_back({name, {value}});
    } else {
        known->numbers = {value};
    }
}

void Visuals::Fill(Frame& frame) {
    frame.width = int(Screen::Size().x);
    frame.height = int(Screen::Size().y);
    frame.time = float(Time::Now());
    frame.unscaledTime = float(Time::Real());
    frame.atmosphere = air;
    if (const Camera* camera = Camera::Main()) frame.atmosphere.heart = MiddleOfView(*camera);
    frame.globals = globals;
    for (const Visual* visual : visuals.Get()) visual->Show(frame);
    for (const Camera* camera : Camera::InOrder()) frame.cameras.push_back(camera->CurrentView());
    Interface::Paint(frame);
}
