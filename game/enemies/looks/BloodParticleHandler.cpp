#include "game/enemies/looks/BloodParticleHandler.h"

#include "engine/core/Random.h"
#include "engine/visuals/ParticleSystem.h"
#include "game/enemies/looks/BloodDecalController.h"

void BloodParticleHandler::OnCreate() {
    Get<ParticleSystem>()->onFall = [this](const Vec3& place, float seconds) { Land(place, seconds); };
}

void BloodParticleHandler::OnEnable() {
    constexpr int Most = 4;  // the pool of stains serves all who die, too
    left = Most;
}

void BloodParticleHandler::Land(const Vec3& place, float seconds) {
    constexpr float Smallest = 0.15f, Largest = 0.3f;
    if (left-- <= 0) return;
    After(seconds, [place] {
        BloodDecalController::Leave(place, Random::Looks().Range(Smallest, Largest), BloodColorType::DarkPink);
    });
}
