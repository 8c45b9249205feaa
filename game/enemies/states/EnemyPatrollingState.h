#pragma once
#include "game/enemies/states/EnemyMoveState.h"

/// Walks somewhere for a moment: shooters do so between two attacks. He finds his way as he does when he hunts, and
/// turns round where the ground ends.
class EnemyPatrollingState : public EnemyMoveState {
public:
    using EnemyMoveState::EnemyMoveState;

    void Enter(float blendDuration) override;
    void Exit() override;
    void HandlePhysics() override;

protected:
    Vec3 WishedDirection(const Vec3& towardsHero) const override;
    float CurrentSpeed() const override;

private:
    Vec3 way{0};  // a share of his speed
    float timer = 0;

    void CheckFallRisk();
};
