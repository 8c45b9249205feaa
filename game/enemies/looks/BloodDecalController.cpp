#include "game/enemies/looks/BloodDecalController.h"

#include "engine/core/Random.h"
#include "engine/visuals/ParticleSystem.h"
#include "game/core/EffectPoolingManager.h"

Color BloodDecalController::ColorOf(BloodColorType type) {
    switch (type) {
        case BloodColorType::Red:
            return {0.62f, 0.16f, 0.14f, 1};
        case BloodColorType::Green:
            return {0.37f, 0.56f, 0.23f, 1};
        case BloodColorType::DarkGreen:
            return {0.2f, 0.36f, 0.2f, 1};
        case BloodColorType::Black:
            return {0.13f, 0.12f, 0.15f, 1};
        case BloodColorType::DarkPink:
            return {0.6f, 0.25f, 0.42f, 1};
        default:
            return Color(1);
    }
}

void BloodDecalController::SetBloodColorType(BloodColorType type) {
    Get<ParticleSystem>()->tint = ColorOf(type);
}

void BloodDecalController::Leave(const Vec3& ground, float size, BloodColorType type) {
    constexpr float AboveGround = 0.05f;
    Object* stain = EffectPoolingManager::SpawnBloodDecalEffect();
    if (!stain) return;
    stain->transform.SetPose(ground + Up * AboveGround, Euler(0, Random::Looks().Range(0, 360), 0));
    stain->transform.SetLocalScale(size);
    stain->Get<BloodDecalController>()->SetBloodColorType(type);
    stain->SetActive(true);
}
