#pragma once
#include "game/player/states/IEntityState.h"

class EnemyControllerBase;

/// Falls from a roof, drifting towards the hero, and gets to his feet below.
class EnemyFallAndLandingState : public IEntityState {
public:
    explicit EnemyFallAndLandingState(EnemyControllerBase& enemy) : enemy(enemy) {}

    void Enter(float blendDuration) override;
    void HandlePhysics() override;

private:
    EnemyControllerBase& enemy;
    bool hasLanded = false;
    float timer = 0;  // since he has landed
};
