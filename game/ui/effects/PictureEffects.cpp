#include "game/ui/effects/PictureEffects.h"

#include <algorithm>

#include "engine/cameras/Camera.h"

void PictureEffects::Add(std::string_view shader) {
    if (Camera* camera = Camera::Main()) camera->view.effects.push_back({.shader = std::string(shader)});
}

void PictureEffects::Remove(std::string_view shader) {
    if (const Material* effect = Find(shader)) {
        auto& effects = Camera::Main()->view.effects;
        effects.erase(effects.begin() + (effect - effects.data()));
    }
}

Material* PictureEffects::Find(std::string_view shader) {
    Camera* camera = Camera::Main();
    if (!camera) return nullptr;
    const auto found = std::ranges::find(camera->view.effects, shader, &Material::shader);
    return found == camera->view.effects.end() ? nullptr : &*found;
}
