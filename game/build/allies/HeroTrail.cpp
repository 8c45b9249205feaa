#include "game/build/allies/HeroTrail.h"

#include "game/player/Hero.h"

Vec3 HeroTrail::Place() {
    const auto* trail = Instance();
    return trail ? trail->places[trail->oldest] : Hero::Place();
}

void HeroTrail::OnStart() {
    places.fill(Hero::Place());
}

void HeroTrail::OnPhysicsStep() {
    places[oldest] = Hero::Place();
    oldest = (oldest + 1) % places.size();
}
