#include "game/build/allies/HeroTrail.h"

#include "game/player/PlayerController.h"

namespace {
Vec3 HeroPlace() {
    const auto* hero = PlayerController::Instance();
    return hero ? hero->transform.Position() : Zero;
}
}  // namespace

Vec3 HeroTrail::Place() {
    const auto* trail = Instance();
    return trail ? trail->places[trail->oldest] : HeroPlace();
}

void HeroTrail::OnStart() {
    places.fill(HeroPlace());
}

void HeroTrail::OnPhysicsStep() {
    places[oldest] = HeroPlace();
    oldest = (oldest + 1) % places.size();
}
