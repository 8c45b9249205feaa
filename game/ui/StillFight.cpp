#include "game/ui/StillFight.h"

#include "engine/cameras/Camera.h"
#include "engine/time/Time.h"
#include "game/core/FloatingText.h"
#include "game/ui/effects/PictureEffects.h"

namespace {
constexpr const char* Shader = "calm";
}

void StillFight::OnEnable() {
    strength = 0;
    goal = 1;
    PictureEffects::Add(Shader);
    if (Camera* camera = Camera::Main()) camera->view.layers &= ~(1u << FloatingText::Layer);
}

void StillFight::OnUpdate() {
    constexpr float Lasts = 0.2f;  // seconds until all is calm
    strength = MoveTowards(strength, goal, Time::UnscaledDelta() / Lasts);
    if (Material* calm = PictureEffects::Find(Shader)) calm->Set("_Strength", strength);
    if (Camera* camera = Camera::Main()) camera->view.standsStill = Time::IsPaused() && strength == 1;
}

void StillFight::OnDisable() {
    PictureEffects::Remove(Shader);
    Camera* camera = Camera::Main();
    if (!camera) return;
    camera->view.standsStill = false;
    camera->view.layers |= 1u << FloatingText::Layer;
}
