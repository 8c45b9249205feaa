#pragma once
#include "game/player/states/IEntityState.h"

class EnemyControllerBase;

/// Runs at the hero, a little faster than before. The end of the clip is his own.
class EnemySelfExplodeAttackState : public IEntityState {
public:
    explicit EnemySelfExplodeAttackState(EnemyControllerBase& enemy) : enemy(enemy) {}

    void Enter(float blendDuration) override;
    void HandlePhysics() override;

private:
    EnemyControllerBase& enemy;
};

/// Stops and blows himself up.
class StandstillAndExplodeState : public IEntityState {
public:
    explicit StandstillAndExplodeState(EnemyControllerBase& enemy) : enemy(enemy) {}

    void Enter(float blendDuration) override;
    void Exit() override;
    void HandlePhysics() override {}

private:
    EnemyControllerBase& enemy;
};
