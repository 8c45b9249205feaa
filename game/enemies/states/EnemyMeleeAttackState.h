#pragma once
#include "game/player/states/IEntityState.h"

class EnemyControllerBase;

/// Stands before the hero and strikes, until he gets away. The blow itself falls when the clip says so.
class EnemyMeleeAttackState : public IEntityState {
public:
    float exitStateDuration = 1.2f;      // seconds that he goes on after the hero has stepped out of reach
    bool autoExitAfterDuration = false;  // ends after that time in any case

    explicit EnemyMeleeAttackState(EnemyControllerBase& enemy) : enemy(enemy) {}

    void Enter(float blendDuration) override;
    void Exit() override;
    void HandleInput() override;
    void HandlePhysics() override;

private:
    EnemyControllerBase& enemy;
    float timer = 0;
};
