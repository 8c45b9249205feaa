#include "game/ui/StillFight.h"

#include "engine/cameras/Camera.h"
#include "engine/time/Time.h"

namespace {
constexpr const char* Shader = "calm";
}

void StillFight::OnEnable() {
    if (Camera* camera = Camera::Main()) camera->view.effects.push_back({.shader = Shader});
}

void StillFight::OnUpdate() {
    if (Camera* camera = Camera::Main()) camera->view.standsStill = Time::IsPaused();
}

void StillFight::OnDisable() {
    Camera* camera = Camera::Main();
    if (!camera) return;
    camera->view.standsStill = false;
    auto& effects = camera->view.effects;
    const auto ours = std::ranges::find(effects, Shader, &Material::shader);
    if (ours != effects.end()) effects.erase(ours);
}
