#pragma once
#include "engine/core/Math.h"
#include "game/player/states/IEntityState.h"

class HunterController;

/// Scrapes the ground while an arrow shows the way, then charges along it until he is through or runs into something. A
/// car doesn't survive that.
class EnemyDashAttackState : public IEntityState {
public:
    float chargeDuration = 0.5f, dashDuration = 1.15f;  // seconds
    float dashDistance = 20;                            // metres

    explicit EnemyDashAttackState(HunterController& enemy) : enemy(enemy) {}

    void Enter(float blendDuration) override;
    void Exit() override;
    void HandlePhysics() override {}
    void HandleInput() override;

private:
    enum class Phase { Charging, Dashing, Ending };

    HunterController& enemy;
    Phase phase = Phase::Charging;
    float timer = 0;  // in this phase
    Vec3 dashDir{Forward};

    void SetRushing(bool isRushing);
    void Aim();
    void Dash(float passed);
    void End();
    float DistanceAfter(float seconds) const;
};
