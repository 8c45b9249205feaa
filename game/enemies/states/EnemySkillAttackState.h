#pragma once
#include "game/player/states/IEntityState.h"

class EnemyControllerBase;

/// The heavy strike of the elite runner: it shakes the ground around him, after a warning.
class EnemySkillAttackState : public IEntityState {
public:
    float exitStateDuration = 2.5f;  // seconds

    explicit EnemySkillAttackState(EnemyControllerBase& enemy) : enemy(enemy) {}

    void Enter(float blendDuration) override;
    void HandlePhysics() override;
    void HandleInput() override;

private:
    EnemyControllerBase& enemy;
    float timer = 0;
};
