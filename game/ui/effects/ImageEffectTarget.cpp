#include "game/ui/effects/ImageEffectTarget.h"

#include "engine/cameras/Camera.h"
#include "game/player/PlayerController.h"
#include "game/ui/effects/HeroMask.h"
#include "game/ui/effects/PictureEffects.h"

void ImageEffectTarget::OnEnable() {
    PictureEffects::Add(shader);
    OnLateUpdate();
}

void ImageEffectTarget::Apply(float intensity) {
    if (Material* material = PictureEffects::Find(shader)) material->Set("_Intensity", intensity);
}

void ImageEffectTarget::OnLateUpdate() {
    constexpr float Chest = 1;  // metres above his feet
    Material* material = PictureEffects::Find(shader);
    const auto* hero = PlayerController::Instance();
    if (!material || !hero) return;
    const Camera& camera = *Camera::Main();
    const Vec3 chest = camera.WorldToView(hero->transform.Position() + Up * Chest);
    material->Set("_Center", Vec4(chest.x, chest.y, camera.Aspect(), 0));
    if (const auto* mask = Get<HeroMask>()) material->Set("_Hero", mask->Picture());
}

void ImageEffectTarget::OnDisable() {
    PictureEffects::Remove(shader);
}
