#pragma once
#include "game/player/states/IEntityState.h"

class HunterController;

/// Stands still for a moment, and is behind the hero.
class EnemyTeleportState : public IEntityState {
public:
    float teleportChargeTime = 0.2f;  // seconds

    explicit EnemyTeleportState(HunterController& enemy) : enemy(enemy) {}

    void Enter(float blendDuration) override;
    void HandlePhysics() override {}
    void HandleInput() override;

private:
    HunterController& enemy;
    float timer = 0;
};
