#pragma once
#include "engine/core/Math.h"
#include "game/player/states/IEntityState.h"

class EnemyControllerBase;

/// Walks somewhere for a moment: shooters do so between two attacks.
class EnemyPatrollingState : public IEntityState {
public:
    explicit EnemyPatrollingState(EnemyControllerBase& enemy) : enemy(enemy) {}

    void Enter(float blendDuration) override;
    void Exit() override;
    void HandlePhysics() override;

private:
    EnemyControllerBase& enemy;
    Vec3 way{0};  // a share of his speed
    float timer = 0;
};
