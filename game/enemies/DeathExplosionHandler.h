#pragma once
#include "engine/scene/Object.h"
#include "game/enemies/IDeathHandler.h"

/// Lets an enemy explode when he dies, unless he has done so already. Stands before whoever else hears his clips.
class DeathExplosionHandler : public Component, public IDeathHandler {
public:
    Vec3 offSetExplosion{0, 1.33f, 0};
    float explodeRadius = 3;  // metres within which he pushes the others away

    void HandleDeath(float damage) override;

    void OnEnable() override { hasExploded = false; }
    void OnAnimationEvent(std::string_view operation, int number) override;

private:
    bool hasExploded = false;

    void KnockBackSurroundingEnemies() const;
};
